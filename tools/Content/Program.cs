using Rokkaku.Content;

return args switch
{
    ["draw", var name, var file] => DrawCommand.Run(name, file),
    _ => Help(),
};

static int Help()
{
    Console.Error.WriteLine("draw NAME FILE.png    draws any picture, figure, widget, icon or sheet; NAME 'list' tells the names");
    return 2;
}
