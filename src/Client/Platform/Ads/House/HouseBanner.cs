/*
 * Draws the house's banner: a strip of one randomly picked place with a caption over it, which
 * reports clicks to the action it was given. The place is picked once, in the constructor, and
 * Draw paints it from then on. While enabled, the banner follows Stage.Resized and lays itself out
 * anew through TakePlace.
 */
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Platform;

/// <summary>One of the game's places, as wide as the page, or as the column beside a large board, and no higher than a banner.</summary>
internal sealed class HouseBanner : Node, IClickable
{
    private const float PlaceScale = .62f, Horizon = 172, MiddleOfPlace = 430;

    /// <summary>
    /// Darkest at offset 0, where it is .92 opaque, and down to .1 at the far end, so the caption
    /// gets contrast while the picture still shows.
    /// </summary>
    private static readonly Fill dusk = Fill.Across((0, Palette.Night950.Faded(.92f)), (.5f, Palette.Night950.Faded(.5f)), (1, Palette.Night950.Faded(.1f)));

    private readonly string place;
    private readonly Action clicked;

    /// <param name="clicked">It leads nowhere, but it is counted who would go.</param>
    public HouseBanner(Action clicked)
    {
        this.clicked = clicked;
        CatchesPointer = true;
        var (name, room) = HousePlaces.Pick(Stage.Current.Random);
        place = room.Place;
        Clips = true;
        Children.Add(new Column
        {
            Start = 28,
            Top = 14,
            Align = Align.Start,
            Children = { new Locale("AD_BREAK") { Style = Styles.Small.OnPicture() }, new Locale(name) { Style = Styles.Heading.OnPicture() } },
        });
    }

    public void OnClick(PointerEvent pointer) => clicked();

    protected override void OnEnable()
    {
        // Paired with OnDisable, so a disabled banner is not called by the stage. TakePlace also
        // runs at once, since the size may have changed while nobody listened.
        Stage.Resized += TakePlace;
        TakePlace();
    }

    protected override void OnDisable() => Stage.Resized -= TakePlace;

    private void TakePlace()
    {
        (Height, ClipRadius) = (GameSceneAdjuster.BannerHeight, 0);
        // Without a desk plan the banner spans the full width at the foot, with square corners.
        if (DeskPlan.Now is not { } desk)
        {
            (Left, Right, Bottom) = (0, 0, 0);
            return;
        }
        (Left, Right) = (desk.Column.Left - Stage.Side, desk.Width - desk.Column.Right - Stage.Side);
        (Bottom, ClipRadius) = (desk.Height - desk.Column.Bottom, 16);
    }

    protected override Caching Caching => Caching.Picture;

    protected override void Draw(SKCanvas canvas)
    {
        var box = new SKRect(0, 0, Width, Height);
        // The horizon lies 172 * .62 = 106.64 below the picture's top, so a banner 100 high passes
        // 50 - 106.64 = -56.64 to bring it to half its height.
        Panorama.Draw(canvas, Stage.Catalog, place, MiddleOfPlace, Height / 2 - Horizon * PlaceScale, PlaceScale);
        canvas.Box(box, 0, dusk);
        canvas.Rule(0, 0, Width, 0, Palette.Brass300, 2, .5f);
    }
}
