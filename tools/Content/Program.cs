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
// The message tells enough, such as that a folder is missing or that a recipe has a mistake.
catch (Exception failure) when (failure.GetBaseException() is DirectoryNotFoundException or UnauthorizedAccessException or FormatException)
{
    Console.Error.WriteLine(failure.GetBaseException().Message);
    return 1;
}

static int Help()
{
    Console.Error.WriteLine("draw NAME FILE.png    draws any picture, figure, widget, icon or sheet; `draw list` lists them all");
    Console.Error.WriteLine("sound NAME FILE.wav   writes any sound, or what a cue plays, into a file");
    Console.Error.WriteLine("show NAME [FILE.png] [SECONDS,...]   shows a template, figure, clip or picture in a window, or writes pictures of it at these seconds");
    Console.Error.WriteLine("play FILE.png SECONDS,... heard   also writes the sound to FILE.wav, and prints when each cue begins");
    Console.Error.WriteLine("play [FILE.png] [SECONDS,...] [enemy=ID] [card=50] [life=0.1] [time=9] [full] [size=540x1170] [from=board] [tap=Next:5]   opens a battle at once; with a file it plays by itself and writes pictures at these seconds, counted from the play before the battle, with from=board from the first touch, with from=fall from the last blow, with from=talk from the play after the battle, with from=result from the result");
    Console.Error.WriteLine("play home rich reach [pages=ShopMenu,Ranking]   opens the pages of the house, presses all buttons there, and reports those that no finger can touch or that do nothing, and words on a button that press another one");
    Console.Error.WriteLine("play measure          measures the frames of a battle, with skill=A+B whether these skills stutter when they are first shown; `play battles=20 life=0.01` measures the memory after each battle");
    Console.Error.WriteLine("play home FILE.png SECONDS,... [tap=MenuWindow:2,Close:4] [rich]   writes pictures of the house at these seconds, and presses buttons by name; rich: for a player who owns everything; guide: for a beginner");
    Console.Error.WriteLine("play home tutorial=1 FILE.png SECONDS,...   plays the tutorial from this step on (1, 100, 200, 300, 400, 500), by pressing whatever lights up");
    Console.Error.WriteLine("pack [FOLDER]         packs the content, as each start of the game does; with a folder, packs it there for a release");
    Console.Error.WriteLine("check                 lists every mistake in the content");
    return 2;
}
