// Makes what resources/ holds: dotnet run --project tools -- <command> [options]
using Lumo.Content;
using Lumo.Pictures;
using Lumo.Sounds;

var commands = new Dictionary<string, Func<string[], int>>
{
    ["content"] = ContentTool.Run,
    ["pictures"] = PictureTool.Run,
    ["sounds"] = Studio.Run,
};

if (args.Length > 0 && commands.TryGetValue(args[0], out var command))
    return command(args[1..]);
Console.Error.WriteLine("Commands: " + string.Join(", ", commands.Keys));
return 2;
