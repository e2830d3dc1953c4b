def pictures():
    return ()
