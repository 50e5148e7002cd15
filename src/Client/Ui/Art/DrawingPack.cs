using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// Every drawing that lies as a file in the folder Art of a feature, under its path there: "Progress/Art/progress/lamp/0.svg" is the picture
/// "progress/lamp/0". Only the list is read at the start. A drawing is read whenever it is drawn, which takes far less than to draw it: what is drawn is
/// kept by others, and one that stayed would hold on to all its blurs, too.
/// </summary>
internal sealed class DrawingPack : IContent
{
    private const string Resource = "drawings.pack";

    public void AddTo(Catalog catalog)
    {
        using var reader = new BinaryReader(Open());
        var entries = new (string Name, float Width, float Height, float Bleed, bool IsDear, int Length)[reader.ReadInt32()];
        for (var i = 0; i < entries.Length; i++)
            entries[i] = (reader.ReadString(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadBoolean(), reader.ReadInt32());
        var start = reader.BaseStream.Position;
        foreach (var entry in entries)
        {
            var drawing = new Drawing(start, entry.Length, SKRect.Inflate(SKRect.Create(entry.Width, entry.Height), entry.Bleed, entry.Bleed));
            catalog.Add(entry.Name, new Picture(entry.Width, entry.Height, drawing.Draw, entry.Bleed) { IsDear = entry.IsDear });
            start += entry.Length;
        }
    }

    private static Stream Open() => typeof(DrawingPack).Assembly.GetManifestResourceStream(Resource)!;

    private sealed class Drawing(long start, int length, SKRect sheet)
    {
        /// <summary>What reaches beyond the sheet was not meant to be seen.</summary>
        public void Draw(SKCanvas canvas)
        {
            using var picture = Read();
            canvas.Save();
            canvas.ClipRect(sheet);
            canvas.DrawPicture(picture, sheet.Left, sheet.Top);
            canvas.Restore();
        }

        private SKPicture Read()
        {
            using var pack = Open();
            pack.Position = start;
            var bytes = new byte[length];
            pack.ReadExactly(bytes);
            using var data = SKData.CreateCopy(bytes);
            return SKPicture.Deserialize(data);
        }
    }
}
