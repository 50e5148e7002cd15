/*
 * Builds gallery sheets from pictures that are already registered, along with a row of monograms
 * and a sheet of icons. The queries stand inside the sample factories, so they read the stage's
 * catalog when a sample is built, not while AddTo runs. Sheet turns whatever a query yields into a
 * grid of sprites.
 */
using System.Reflection;
using Ruzizezare.Client.Ui.Art.Faces;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The drawn pictures in the gallery, each under its name's first part.</summary>
internal sealed class ArtSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        // These are plain prefixes: "gem" also takes "gems", and "checker" takes "checkers/three".
        // A name that starts with none of them, such as "coin", is on no sheet.
        foreach (var kind in (ReadOnlySpan<string>)["gold", "gem", "trophy", "chest", "cards", "diceIcon", "checker", "die", "Sprites", "places", "faces"])
            catalog.Sample($"art/{kind}", () => Sheet(
                from picture in Stage.Current.Catalog.All<Picture>()
                where picture.Key.StartsWith(kind, StringComparison.Ordinal) && !picture.Key.StartsWith(Flag.Folder, StringComparison.Ordinal)
                orderby picture.Key
                select picture.Value));
        catalog.Sample("art/monograms", Monograms);
        // Reads the icons by reflection, so a new public static field of Icons appears by itself.
        // One that holds something other than a Picture would make the cast throw.
        catalog.Sample("art/icons", () => Sheet(
            from field in typeof(Icons).GetFields(BindingFlags.Public | BindingFlags.Static)
            select (Picture)field.GetValue(null)!));
    }

    private static Row Monograms() => new()
    {
        Gap = 16,
        Children =
        {
            new Monogram("Leyla"),
            new Monogram("marco"),
            new Monogram("نور"),
            new Monogram("Åsa"),
            new Monogram("Small") { Width = 40, Height = 40 },
        },
    };

    private static Grid Sheet(IEnumerable<Picture> pictures)
    {
        // The list is needed for its count before the sprites are made, and it keeps the query
        // from running twice. A third of the count gives the columns, within 2 to 8: 16 pictures
        // give 5, 3 give 2, and 30 give 8.
        var all = pictures.ToList();
        return new Grid
        {
            Width = 592,
            Gap = 16,
            Columns = Math.Clamp(all.Count / 3, 2, 8),
            Children = { from picture in all select new Sprite(picture) },
        };
    }
}
