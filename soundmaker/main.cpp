// Creates all sounds of the game: soundmaker FOLDER. Writes Ogg Vorbis files, and a list of them for Qt's
// rcc.

#include "Effects.h"
#include "Instruments.h"
#include "Tunes.h"

#include <filesystem>
#include <fstream>
#include <future>
#include <iostream>

namespace {

Recording Play(const Effect &effect, int variant)
{
    Instruments instruments{ unsigned(variant) };
    Recording recording(effect.seconds, effect.loops);
    effect.play(recording, instruments, variant);
    recording.AddRoom(effect.room);
    recording.Normalize(effect.peak);
    return recording;
}

void MakeAll(const std::filesystem::path &folder)
{
    std::filesystem::create_directories(folder);
    std::ofstream list(folder / "sounds.qrc");
    list << "<RCC><qresource prefix=\"/assets/sounds\">\n";
    const auto pathOf = [&](const std::string &name) {
        list << "<file>" << name << ".ogg</file>\n";
        return (folder / (name + ".ogg")).string();
    };
    std::vector<std::future<void>> tunes;
    for (const Tune &tune : AllTunes())
        tunes.push_back(std::async(std::launch::async,
                                   [&tune, path = pathOf(tune.name)] { tune.Play().WriteOgg(path, true); }));
    for (const Effect &effect : AllEffects()) {
        for (int i = 0; i < effect.variants; ++i)
            Play(effect, i).WriteOgg(pathOf(effect.name + (effect.variants > 1 ? std::to_string(i) : "")),
                                     false);
    }
    for (auto &tune : tunes)
        tune.get();
    list << "</qresource></RCC>\n";
}

}

int main(int argc, char **argv)
{
    try {
        MakeAll(argc > 1 ? argv[1] : "sounds");
    } catch (const std::exception &failure) {
        std::cerr << "soundmaker: " << failure.what() << '\n';
        return 1;
    }
}
