/*
 * Shows an event with the level that unlocks it and a bar that sets the player's experience
 * against that level. The constructor arranges the same parts either as a cell or as a flat row,
 * and Initialize fills them from Event and the user data. NextSurface draws the panel behind both.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

/// <summary>The event that opens next, and how much experience is missing until then.</summary>
internal sealed class NextCard : EventCard
{
    /// <summary>
    /// A row's picture is 76 * 1.1 = 83.6 high, so 20.4 of this remains around it.
    /// </summary>
    public const float RowHeight = 104;

    private readonly Sprite thing = new();
    private readonly Locale title = new() { Style = Styles.Label, Grow = 1, MaxLines = 1, Shrinks = true };
    private readonly Locale level = new() { Style = Styles.Label with { Color = Palette.Brass300 } };
    private readonly ExperienceBar bar = new();

    /// <param name="isCell">As high as the cards beside it, or a row of its own.</param>
    public NextCard(LobbyEvent lobbyEvent, bool isCell) : base(lobbyEvent)
    {
        Surface = new NextSurface();
        thing.Size = new Vector2(84, 76) * (isCell ? 1.3f : 1.1f);
        var words = new Column { Gap = 9, Align = Align.Stretch, Children = { new Row { Gap = 12, Children = { title, level } }, bar } };
        // In a cell the words are pinned 20 from the sides and the bottom, apart from the picture;
        // in a row they stand beside it and grow into the width that it leaves.
        if (isCell)
        {
            (thing.Top, words.Start, words.End, words.Bottom) = (8, 20, 20, 20);
            Children.Add([thing, words]);
        }
        else
        {
            words.Grow = 1;
            Children.Add(new Row { Inset = 0, Padding = (16, 0, 20, 0), Gap = 16, Children = { thing, words } });
        }
    }

    protected override void Initialize()
    {
        thing.PictureName = Event.Picture;
        title.SetLocaleText(Event.Title);
        level.SetLocaleText("LEVEL_NUM", ("NMBR", Event.Status.unlockLevel));
        // Without user data the bar is shown for 0 experience.
        bar.Show(UserManager.I.userData?.xp ?? 0, Event.Status.unlockLevel);
    }

    private sealed record NextSurface : Surface
    {
        private const float Radius = 20;

        private static readonly PanelSurface panel = new(Radius);

        public override float Bleed => panel.Bleed;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // The panel is drawn first, or it would cover the edge.
            panel.Draw(canvas, box);
            canvas.Edge(box, Radius, 2, new SKColor(0xFFF0BE55).Faded(.6f));
        }
    }
}
