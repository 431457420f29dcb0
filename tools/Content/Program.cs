using Rokkaku.Content;
using Rokkaku.Content.Check;

try
{
    return args switch
    {
        ["draw", "list"] => DrawCommand.List(),
        ["draw", var name, var file] => DrawCommand.Run(name, file),
        ["sound", var name, var file] => SoundCommand.Run(name, file),
        ["show", var name, .. var rest] => ShowCommand.Run(name, rest),
        ["play", .. var rest] => PlayCommand.Run(rest),
        ["pack"] => PackCommand.Run(),
        ["pack", var folder] => PackCommand.Run(folder),
        ["check"] => CheckCommand.Run(),
        _ => Help(),
    };
}
// A missing folder, or a mistake in the recipes or scores: the message tells enough.
catch (Exception failure) when (failure.GetBaseException() is DirectoryNotFoundException or UnauthorizedAccessException or FormatException)
{
    Console.Error.WriteLine(failure.GetBaseException().Message);
    return 1;
}

static int Help()
{
    Console.Error.WriteLine("draw NAME FILE.png    draws any picture, figure, widget, icon or sheet; `draw list` tells them all");
    Console.Error.WriteLine("sound NAME FILE.wav   plays any sound, or a cue of the game, into a file");
    Console.Error.WriteLine("show NAME [FILE.png] [SECONDS,...]   shows a template, figure, clip or picture in a window, or writes it at those moments");
    Console.Error.WriteLine("play FILE.png SECONDS,... heard   also writes what sounds meanwhile to FILE.wav, and tells which cue begins when");
    Console.Error.WriteLine("play [FILE.png] [SECONDS,...] [enemy=ID] [card=50] [life=0.1] [time=9] [full] [size=540x1170] [from=board] [tap=Next:5]   opens a battle at once; with a file it plays by itself and writes those moments, counted from the play before it, with from=board from the first touch, with from=fall from the last blow, with from=talk or from=result from what comes then");
    Console.Error.WriteLine("play home rich reach [pages=ShopMenu,Ranking]   opens the pages of the house, presses what lies there, and names the buttons that no finger gets to or that do nothing, and words that lead elsewhere");
    Console.Error.WriteLine("play measure          tells what a frame of a battle costs, with skill=A+B whether these stutter when they are first seen; `play battles=20 life=0.01` what memory the game takes after each of them");
    Console.Error.WriteLine("play home FILE.png SECONDS,... [tap=MenuWindow:2,Close:4] [rich]   writes the house at those moments, and presses buttons by name; rich: as somebody who owns everything; guide: as a beginner");
    Console.Error.WriteLine("play home tutorial=1 FILE.png SECONDS,...   goes through the first hour from that step on (1, 100, 200, 300, 400, 500), by doing whatever lights up");
    Console.Error.WriteLine("pack [FOLDER]         makes what the game loads, as each start of the game does; in that folder for a release");
    Console.Error.WriteLine("check                 lists every mistake in the content");
    return 2;
}
