import os,sys,time,tempfile
sys.path.insert(0,'/work/b/tests')
from programs import Program, free_ports
lang=sys.argv[1]; out=sys.argv[2]; what=sys.argv[3] if len(sys.argv)>3 else 'Thailand'
os.makedirs(out,exist_ok=True)
with tempfile.TemporaryDirectory() as folder:
    port=free_ports()
    env=dict(os.environ,LOGS=out,TAVIREL_SERVER=f"http://127.0.0.1:{port}",TAVIREL_ROOT=f"{folder}/root.pem",PICTURES=out,LANGUAGE=lang,XDG_CONFIG_HOME=f"{folder}/a")
    s=Program("server",["/work/b/build/release/localserver/localserver","--port",str(port),"--data",folder],env)
    s.wait("The local server listens",20)
    os.makedirs(f"{folder}/a")
    p=Program("a",["/work/b/build/release/tests/robot",f"{folder}/a",what],env)
    try:
        p.wait("ready",200)
        open(f"{folder}/a/go","w").close()
        p.wait("over",400)
        os.remove(f"{folder}/a/go")
        time.sleep(14)
    finally:
        p.end(); s.end()
