using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using SkiaSharp;

namespace Ruzizezare.Client.Modes.ZidaVuva;

/// <summary>The house of one bot: he looks out of his window, and below it stand his name, what he has lost so far, and his stake.</summary>
internal sealed class BotProfileCard : Node
{
    private const float SpeaksFor = 3, GrowSeconds = .2f;

    private static readonly Vector2 picture = new(208, 488);

    /// <param name="isNext">The first one who is still to be beaten has his lamp lit.</param>
    /// <param name="stake">Null if the table has none for this bot. Then it cannot be played.</param>
    public BotProfileCard(ZidaVuvaBotConfig bot, ZidaVuvaMatchConditionEnum best, BetOption? stake, bool isNext, Action play)
    {
        Name = bot.Key;
        Size = new Vector2(184, 424);
        var window = new Window { Name = "Window", Left = 22, Top = 100, Size = new Vector2(140, 88) };
        window.Clicked += () => Speak(bot.Key, window);
        var coin = new Sprite("coin") { Size = new Vector2(28) };
        var house = $"modes/houses/{bot.AvatarID?.Split('/')[^1]}";
        var button = new Button(stake switch { null => "–", { betAmount: 0 } => "FREE", _ => NumberFormatter.ToSimpleK(stake.betAmount) }, play)
        {
            Name = "Play",
            Left = 14,
            Right = 14,
            Bottom = 15,
            Kind = isNext ? ButtonKind.Main : ButtonKind.Second,
            Glows = isNext,
            Interactable = stake != null,
            Art = stake is not { betAmount: > 0 } ? null : isNext ? new Node { Size = new Vector2(32), Surface = new CoinSeat(), Children = { coin } } : coin,
        };
        Children.Add(
        [
            new Sprite(isNext ? house + "-lit" : house) { Left = -12, Top = -64, Size = picture, Dim = stake == null },
            window,
            new Column
            {
                Left = 8,
                Right = 8,
                Top = 257,
                Children =
                {
                    new CrownRow(best),
                    new Locale(bot.Name ?? "") { Style = Styles.Label, MaxLines = 1, Shrinks = true },
                    new Locale(difficulties[bot.GetDifficultyIndex()]) { Style = Styles.Small, MaxLines = 1, Shrinks = true },
                },
            },
            button,
        ]);
    }

    private static readonly string[] difficulties = ["CITY_EASY", "CITY_MEDIUM", "CITY_HARD"];

    /// <summary>Another bot that was speaking falls silent.</summary>
    private void Speak(string? bot, Node window)
    {
        if (CityWords.GetAnswer(bot) is not { } words)
            return;
        var bubble = new Tip { Active = false, MaxWidth = 220, Padding = (12, 8), Children = { new Locale(words) { Style = Styles.Tip with { Size = 16, LineHeight = 20, Weight = 700 }, Align = Align.Center, Balances = true } } };
        // It lies over the neighbours, too.
        Parent!.Children.Add(bubble);
        AnimationManager.I.ToggleTooltip(bubble, SpeaksFor, GrowSeconds, bubble.Destroy);
        bubble.PointAt(window, under: true);
    }

    /// <summary>Nothing but the place to knock at.</summary>
    private sealed class Window : Pressable
    {
        public Window() => CatchesPointer = true;

        protected override void Refresh()
        {
        }
    }

    /// <summary>Keeps gold apart from the brass of a button.</summary>
    private sealed record CoinSeat : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Disc(box.MidX, box.MidY, box.Width / 2, Palette.Brass700);
    }
}
