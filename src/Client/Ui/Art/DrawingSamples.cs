/*
 * Registers one gallery sheet for each named group of pictures. A sheet looks its pictures up in
 * the catalog when it is created, and lays them out in a grid with their names below.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The drawings that lie in files, a sheet for each group.</summary>
internal sealed class DrawingSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        // The slash added to the group keeps out names that merely begin with the same letters.
        foreach (var group in new[] { "cards", "common", "events", "modes", "progress", "shared", "vip", "wide" })
            catalog.Sample($"drawings/{group}", () => new SheetOf(group + "/"));
    }

    private sealed class SheetOf(string group) : Node
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Inset = 0;
            Surface = NightRoom.Lobby;
            var names = Stage.Catalog.All<Picture>().Select(static entry => entry.Key).Where(name => name.StartsWith(group, StringComparison.Ordinal)).ToArray();
            // Columns and rows are both rounded up, so that every picture finds a cell within 620
            // × 1110. For 40 names, √24 gives 5 columns and thus 8 rows, with cells of 124 ×
            // 138.75.
            var columns = (int)MathF.Ceiling(MathF.Sqrt(names.Length * .6f));
            var cell = new Vector2(620f / columns, 1110f / MathF.Ceiling((float)names.Length / columns));
            var sheet = new CustomGridLayout { cellSize = cell, fixedColumns = columns, Inset = 0 };
            foreach (var name in names)
                sheet.Children.Add(new Node
                {
                    Size = cell,
                    Children =
                    {
                        new Sprite(name) { Left = 3, Right = 3, Top = 3, Bottom = 14 },
                        new Label { Text = name[group.Length..], Style = Styles.Small with { Size = 8, LineHeight = 10 }, Bottom = 0, Align = Align.Center, Left = 0, Right = 0 },
                    },
                });
            Children.Add(sheet);
        }
    }
}
