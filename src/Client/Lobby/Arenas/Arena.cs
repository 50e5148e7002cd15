using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

/// <summary>A place to play at: its picture, its name, and a card for each of its stakes.</summary>
public sealed class Arena : Node
{
    private const float Frame = 3, Radius = 28, CardHeight = 254;

    private readonly List<ArenaCard> arenaCards = [];

    public Arena(ArenaView view, string arenaName, IReadOnlyList<BetOption> stakes)
    {
        Name = arenaName;
        Stakes = stakes;
        Surface = new BrassSurface(Radius);
        Children.Add(new ArenaPicture(stakes[0].arenaName) { Left = Frame, Right = Frame, Top = Frame, Bottom = CardHeight - 20 });
        var cards = new Row { Height = CardHeight, Gap = 14, Align = Align.Stretch };
        foreach (var stake in stakes)
        {
            var card = new ArenaCard(view) { Grow = 1 };
            card.Initialize(stake, arenaCards.Count);
            arenaCards.Add(card);
            cards.Children.Add(card);
        }
        Children.Add(new Column
        {
            Left = 20,
            Right = 20,
            Bottom = 20,
            Gap = 14,
            Align = Align.Stretch,
            Children = { new Ui.Locale(arenaName) { Style = (Styles.Title with { Size = 40, LineHeight = 46 }).OnPicture(), Align = Align.Center, Shrinks = true }, cards },
        });
    }

    public IReadOnlyList<BetOption> Stakes { get; }

    public bool IsCentered
    {
        set
        {
            TakesInput = value;
            if (value)
                arenaCards.ForEach(static card => card.UnlockArena());
        }
    }

    /// <summary>Fills its box, and melts into the panel below.</summary>
    private sealed class ArenaPicture(string? arenaName) : Node
    {
        private readonly Picture? place = Pictures.Find($"Sprites/Arena/{arenaName}/card_base");

        protected override Caching Caching => Caching.Picture;

        protected override void Draw(SKCanvas canvas)
        {
            if (place == null)
                return;
            var box = new SKRect(0, 0, Width, Height);
            using var outline = new SKRoundRect(box);
            outline.SetRectRadii(box, [new(Radius - Frame, Radius - Frame), new(Radius - Frame, Radius - Frame), new(0, 0), new(0, 0)]);
            canvas.ClipRoundRect(outline, antialias: true);
            canvas.SaveLayer();
            var scale = Math.Max(Width / place.Width, Height / place.Height);
            using (canvas.At((Width - place.Width * scale) / 2, (Height - place.Height * scale) / 2, scale))
                place.Draw(canvas);
            using var fade = Fill.Down((0, SKColors.Black), (.55f, SKColors.Black), (1, SKColors.Transparent)).Paint(box);
            fade.BlendMode = SKBlendMode.DstIn;
            canvas.DrawRect(box, fade);
            canvas.Restore();
        }
    }
}
