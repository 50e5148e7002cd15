/*
 * Shows one tournament option as a card and starts a game from it. The constructor fixes the looks
 * from the option and the user's level, and OnClickStart checks level, network and gold in that
 * order before it builds up the game. The nested PlacePicture draws the arena's picture so that it
 * fades out before the terms begin.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using SkiaSharp;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>A place where tournaments are played, what it costs to join, and what the winner takes.</summary>
internal sealed class TournArenaCard : BaseComponent
{
    /// <summary>
    /// The picture runs from 2 to 272 and the terms start at 262, so they overlap by 10. That works
    /// because the picture has faded out at .92 of its width, near 250.
    /// </summary>
    private const float CardHeight = 168, PictureWidth = 270, TermsStart = 262, Edge = 18, FrameWidth = 2;

    private readonly TournamentOption betOption;
    private readonly Action leave;
    private readonly Button startBtn;

    /// <summary>
    /// The callback is run just before a game starts, and not when the click ends in a message.
    /// </summary>
    public TournArenaCard(TournamentOption option, bool isProposed, Action leave)
    {
        (betOption, this.leave) = (option, leave);
        Name = option.arenaName;
        Height = CardHeight;
        Surface = new PanelSurface { Lit = isProposed };
        var (texts, isLocked) = (LocaleManager.I, IsLocked(option));
        // A locked card names the level it needs instead of the price. Its button only looks off
        // and still takes the click, since OnClickStart then tells the player about the level.
        startBtn = new Button(isLocked ? texts.GetLocaleString("LEVEL_NUM", ("NMBR", option.unlockLevel)) : texts.GetLocaleString("JOIN_FOR", ("AMNT", NumberFormatter.ToSimpleK(option.betAmount))), OnClickStart)
        {
            Name = "Start",
            Start = TermsStart,
            End = Edge,
            Bottom = 14,
            Height = 60,
            Kind = isProposed ? ButtonKind.Main : ButtonKind.Second,
            Glows = isProposed,
            LooksOff = isLocked ? true : null,
            Icon = isLocked ? Icons.Lock : null,
        };
        var gains = new FigureRow();
        gains.Show(ArenaFigures.Of(option));
        Children.Add(
        [
            new PlacePicture(option.arenaName, isLocked) { Start = FrameWidth, Top = FrameWidth, Size = new Vector2(PictureWidth, CardHeight - 2 * FrameWidth) },
            new Locale(option.arenaDisplayName ?? "") { Style = Styles.Heading.OnPicture(), Start = Edge, Width = 226, Bottom = 12, MaxLines = 2 },
            new Row
            {
                Start = TermsStart,
                End = Edge,
                Top = 14,
                Children =
                {
                    new Column
                    {
                        Grow = 1,
                        Align = Align.Start,
                        Children =
                        {
                            new Locale("WINNER_TAKES") { Style = Styles.Small, MaxLines = 1, Shrinks = true },
                            new Row { Gap = 7, Children = { new Sprite("coin") { Size = new Vector2(28) }, new Label(NumberFormatter.ToSimpleK((double)option.firstPlayerWinnings * option.betAmount)) { Style = Styles.Heading with { Color = Palette.Brass300 } } } },
                        },
                    },
                    new Column
                    {
                        Align = Align.End,
                        Gap = 5,
                        Children =
                        {
                            new Row { Gap = 6, Children = { new Sprite(Icons.TimerOutline) { Size = new Vector2(20), Tint = Palette.Mist200 }, Fact(texts.GetLocaleString("SECONDS_SHORT", ("NMBR", option.turnTime))) } },
                            gains,
                        },
                    },
                },
            },
            startBtn,
        ]);
    }

    /// <summary>
    /// A card is locked only if the user's data turns the level lock on and the level is below the
    /// option's. With an unlock level of 10, level 9 is locked and level 10 is not. Without user
    /// data nothing is locked.
    /// </summary>
    internal static bool IsLocked(TournamentOption option) => UserManager.I.userData is { tournBetLevelLock: true } && UserManager.I.GetCurrentLevel() < option.unlockLevel;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.DisableStart] = _ => startBtn.Interactable = false;
    }

    /// <summary>
    /// The lock is worked out anew at each click, so a level gained since the card was built
    /// counts, even if the button still shows the lock.
    /// </summary>
    private void OnClickStart()
    {
        if (IsLocked(betOption))
        {
            ArenaView.TellOfLevel(betOption.unlockLevel, betOption.arenaDisplayName ?? "");
            return;
        }
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        // Made before the gold is checked, because the low gold modal is given the same
        // configuration. Gold equal to the stake is enough to go on.
        var config = new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            matchType = MatchType.Tournament,
            roomCost = betOption.betAmount,
            isRemoteGame = true,
        };
        // A free ticket is for a single game.
        if (UserManager.I.userData!.gold < betOption.betAmount)
        {
            ModalManager.I.OpenLowGoldModal(config, "lobby");
            return;
        }
        // Leaving and starting sit in the callback, so they wait until SetUpBefore calls it. The
        // screen is left before the game is set up.
        TestBoard.SetUpBefore(config, () =>
        {
            leave();
            GameManager.I.Init(config);
            FirebaseManager.LogEvent("play_tourn_bet_screen");
        });
    }

    private static Label Fact(string text) => new(text) { Style = Styles.Small with { Color = Palette.Mist200 } };

    /// <summary>The place's picture, which melts into the card.</summary>
    private sealed class PlacePicture(string? arenaName, bool isLocked) : Node
    {
        /// <summary>
        /// The frame's width is taken off, which gives 18, so that the picture's corners run
        /// parallel to an outer corner of 20.
        /// </summary>
        private const float Radius = 20 - FrameWidth;

        /// <summary>Before the edge: some places end in a wall there.</summary>
        private const float GoneAt = .92f;

        /// <summary>
        /// Null if there is no picture for this arena; Draw then paints nothing and the card's
        /// surface shows.
        /// </summary>
        private readonly Picture? picture = Pictures.Find($"Sprites/Arena/{arenaName}/card_base");

        protected override Caching Caching => Caching.Picture;

        protected override void Draw(SKCanvas canvas)
        {
            if (picture == null)
                return;
            var box = new SKRect(0, 0, Width, Height);
            canvas.Save();
            // Wider than the box by one radius, so its far corners lie outside. Together with the
            // clip to the box this rounds only the two corners at the card's edge and leaves the
            // inner side straight.
            using var outline = new SKRoundRect(new SKRect(0, 0, Width + Radius, Height), Radius);
            // Flips about the middle of the width. It has to come before the clips and the
            // drawing, so that the round corners, the picture and the fade all change sides
            // together.
            if (IsMirrored)
                canvas.Scale(-1, 1, Width / 2, 0);
            canvas.ClipRoundRect(outline, antialias: true);
            canvas.ClipRect(box);
            using var layer = new SKPaint();
            // The picture gets a layer of its own because the fade below erases what is already
            // drawn. Without the layer it would also erase the card beneath.
            canvas.SaveLayer(layer);
            // The larger ratio fills the box and lets the rest hang over. A picture of 540 x 400
            // in a box of 270 x 164 is scaled by .5 to a height of 200; of the 36 too many, 21.6
            // are cut at the top and 14.4 at the bottom.
            var scale = Math.Max(Width / picture.Width, Height / picture.Height);
            using (canvas.At((Width - picture.Width * scale) / 2, (Height - picture.Height * scale) * .6f, scale))
                picture.Draw(canvas);
            // Drawn inside the layer and before the fade, so the shade of a locked card melts away
            // with the picture.
            if (isLocked)
                canvas.Box(box, 0, Palette.Night900, .5f);
            using var fade = Fill.Across((0, SKColors.Black), (.5f, SKColors.Black), (GoneAt, SKColors.Transparent), (1, SKColors.Transparent)).Paint(box);
            // DstIn keeps the layer only as far as the gradient is opaque: whole up to half the
            // width, then less and less, and nothing from .92 on. The gradient's black itself is
            // not seen.
            fade.BlendMode = SKBlendMode.DstIn;
            canvas.DrawRect(box, fade);
            // The first restore lays the faded picture onto the card, the second undoes the clips
            // and the flip.
            canvas.Restore();
            canvas.Restore();
        }
    }
}
