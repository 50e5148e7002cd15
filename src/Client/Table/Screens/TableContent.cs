/*
 * Registers the game scene, the "xp" picture and two modals with the catalog, under the names by
 * which they are later asked for.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>The scene of the table and the modals that open over it.</summary>
internal sealed class TableContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Add<SceneSource>(SceneNames.Game, static () => new GameScene());
        catalog.Picture("xp", 48, 48, static canvas =>
        {
            // The shadow lies 2 lower than the disc and reaches down to 47 of 48 before its blur,
            // so the picture needs the bleed.
            canvas.Disc(24, 26, 21, SKColors.Black, .45f, blur: 2.5f);
            canvas.Disc(24, 24, 21, Fill.Down(Palette.Sky200, Palette.Sky500));
            canvas.Disc(24, 24, 18, Fill.Down(Palette.Sky400, Palette.Sky600));
            Star.Draw(canvas, 24, 24, 15, Palette.Ivory50);
        }, bleed: 6);
        catalog.Modal<ExitPopupModal>(ModalNames.ExitPopup);
        catalog.Modal<RulesModal>(ModalNames.RulesInfoScreen);
    }
}
