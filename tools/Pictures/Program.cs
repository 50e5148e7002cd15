using System.Globalization;
using System.Xml.Linq;
using Svg.Skia;

// Turns drawings into what the program draws at once: one pack of native pictures, so that the game needs no reader for SVG files.
if (args is not [var pack, var list])
{
    Console.Error.WriteLine("Pictures PACK LIST: writes the SVG files named in the list, one a line, into a pack of native pictures.");
    return 2;
}
var drawings = File.ReadAllLines(list).AsParallel().Select(Drawing.Read).OrderBy(static drawing => drawing.Name, StringComparer.Ordinal).ToArray();
using var output = new BinaryWriter(File.Create(pack));
output.Write(drawings.Length);
foreach (var folder in drawings.GroupBy(static drawing => Path.GetDirectoryName(drawing.Name)))
{
    // A box that begins below zero has the same room for light and shadow on all sides, unless the things of the folder are drawn round a point.
    var hasRoom = folder.All(static drawing => drawing.Left == drawing.Top);
    foreach (var drawing in folder)
        drawing.DescribeTo(output, hasRoom);
}
foreach (var drawing in drawings.GroupBy(static drawing => Path.GetDirectoryName(drawing.Name)).SelectMany(static folder => folder))
    output.Write(drawing.Picture);
return 0;

internal sealed record Drawing(string Name, float Left, float Top, float Width, float Height, bool IsDear, byte[] Picture)
{
    public static Drawing Read(string file)
    {
        var text = File.ReadAllText(file);
        using var svg = new SKSvg();
        using var data = (svg.FromSvg(text) ?? throw new InvalidDataException($"{file} cannot be drawn.")).Serialize();
        return XDocument.Parse(text).Root!.Attribute("viewBox")!.Value.Split(' ').Select(static number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray() is [var x, var y, var width, var height]
            ? new Drawing(NameOf(file), x, y, width, height, text.Contains("feTurbulence", StringComparison.Ordinal), data.ToArray())
            : throw new InvalidDataException($"{file} has no box.");
    }

    public void DescribeTo(BinaryWriter output, bool hasRoom)
    {
        var room = hasRoom && Left < 0 && 2 * -Left < Math.Min(Width, Height) ? -Left : 0;
        output.Write(Name);
        output.Write(Width - 2 * room);
        output.Write(Height - 2 * room);
        output.Write(room);
        output.Write(IsDear);
        output.Write(Picture.Length);
    }

    // "Progress/Art/progress/lamp/0.svg" is called "progress/lamp/0".
    private static string NameOf(string file)
    {
        var path = Path.ChangeExtension(file, null).Replace('\\', '/');
        return path[(path.LastIndexOf("/Art/", StringComparison.Ordinal) + "/Art/".Length)..];
    }
}
