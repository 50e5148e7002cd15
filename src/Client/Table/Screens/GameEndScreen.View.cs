/*
 * Builds the nodes of the result screen, fills them for one game and has its large pictures drawn
 * early. The constructor lays out the parts for a win and for a loss together and leaves the
 * screen inactive. Initialize calls ShowResult, which sets texts and pictures and chooses the
 * parts to show, but leaves the screen itself hidden until Appear runs.
 */
using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

public sealed partial class GameEndScreen
{
    /// <summary>
    /// The nodes and DrawAhead share these sizes, so a change here reaches both. The trophy keeps
    /// 140 to 160: a width of 272 gives a height of about 311.
    /// </summary>
    private static readonly Vector2 burstSize = new(900), trophySize = new(272, 272 * 160 / 140f);

    private readonly Locale title = new()
    {
        Style = Styles.Display with { Size = 80, LineHeight = 90 },
        Left = 24,
        Right = 24,
        Align = Align.Center,
        MaxLines = 1,
        Shrinks = true,
    };
    private readonly TurningBurst burst = new() { Size = burstSize, Left = -130 };
    private readonly ConfettiRain confetti = new() { Inset = 0 };
    private readonly Sprite trophy = new("trophy") { Size = trophySize, Pivot = new Vector2(.5f, 1) };
    private readonly Row crowned;
    private readonly Avatar winnerPicture = new() { Size = new Vector2(228), Rim = AvatarRim.Brass };
    private readonly PlayerLine selfLine = new(mirrored: true), opponentLine = new(mirrored: false);
    private readonly Label scoreText = new() { Style = Styles.Title };
    private readonly Fact borneOff = new("checkers", "BORNE_OFF"), pipsLeft = new("diceIcon0", "PIPS_TO_GO");

    /// <summary>Names a win that counts for more.</summary>
    private readonly Locale winType = new() { Style = Styles.Label with { Color = new SKColor(0xFF3A1D08) } };
    private readonly Row winTypeRibbon;
    private readonly Locale reason = new() { Style = Styles.Body, Align = Align.Center };
    private readonly Row buttons;

    public GameEndScreen()
    {
        Inset = 0;
        Active = false;
        CatchesPointer = true;
        crowned = new Row { Children = { winnerPicture } };
        // Being 36 high and starting 18 above the panel, it straddles the upper edge. IgnoreLayout
        // keeps it out of the panel's flow.
        winTypeRibbon = new Row
        {
            Top = -18,
            Height = 36,
            Padding = (20, 0),
            IgnoreLayout = true,
            Surface = new RibbonSurface(RibbonKind.Value),
            Children = { winType },
        };
        // The handlers below are attached by position: the way back must stay the first child and
        // the rematch the second.
        buttons = new Row
        {
            Left = 32,
            Right = 32,
            Gap = 16,
            Children =
            {
                new Button("BACK") { Kind = ButtonKind.Second, Format = ButtonSize.Large, LetterSize = 24, Grow = 1 },
                new Button("PLAY_AGAIN") { Format = ButtonSize.Large, Glows = true, Grow = 1.7f },
            },
        };
        ((Button)buttons.Children[0]).Clicked += OnClickClose;
        ((Button)buttons.Children[1]).Clicked += OnClickRematch;

        Children.Add(burst.At(-160, .2f));
        Children.Add(confetti);
        Children.Add(trophy.At(52, .2f));
        // Takes the same part of the page as the trophy; ShowResult turns on one of the two.
        Children.Add(crowned.At(88, .2f));
        Children.Add(title.At(372, .3f));
        Children.Add(new Row { Left = 24, Right = 24, Gap = 22, Children = { selfLine, scoreText, opponentLine } }.At(494, .4f));
        Children.Add(new Panel
        {
            Left = 32,
            Right = 32,
            Padding = (22, 26),
            Gap = 20,
            Children = { new Row { Width = 500, Children = { borneOff, pipsLeft } }, reason, winTypeRibbon },
        }.At(606, .5f));
        Children.Add(buttons.At(904, .7f));
    }

    /// <summary>Has the pictures of the end drawn while the game still runs.</summary>
    public static void DrawAhead(Stage stage)
    {
        // Both rooms are needed, since the winner is not known yet.
        stage.Images.DrawAhead(stage.Images.Get(NightRoom.Festive, stage.Size));
        stage.Images.DrawAhead(stage.Images.Get(NightRoom.Plain, stage.Size));
        foreach (var (name, size) in new[] { ("burst/lit", burstSize), ("trophy", trophySize) })
            if (stage.Catalog.Find<Picture>(name) is { } picture)
                stage.Images.DrawAhead(stage.Images.Get(picture, size));
    }

    private void ShowResult(GameEnd result, GameData game, PlayerData self, PlayerData opponent, bool hasWon, bool shared)
    {
        // Goes by rank alone and not by hasWon, which is also true for two people at one machine.
        // There the opponent can be the winner on a festive screen.
        var winner = self.rank == 1 ? self : opponent;
        Surface = hasWon ? NightRoom.Festive : NightRoom.Plain;
        burst.Active = confetti.Active = trophy.Active = hasWon;
        crowned.Active = !hasWon;
        winnerPicture.Show(winner);
        // A shared game must be asked for first, because hasWon is true there too and would give
        // YOU_WIN.
        title.SetLocaleText(shared ? "X_WINS" : hasWon ? "YOU_WIN" : "YOU_LOSE", ("XYZ_NAME", winner.name ?? ""));
        winTypeRibbon.Active = result.winType != WinType.Normal;
        // A normal win also ends up with the last text, but its ribbon is inactive.
        winType.SetLocaleText(result.winType == WinType.Gammon ? "GAMMON" : "RUZIZEZARE");
        selfLine.Show(self, isWinner: winner == self);
        opponentLine.Show(opponent, isWinner: winner == opponent);
        // Scores are stored by player index and shown with self first: [3, 5] with self at index 1
        // reads "5 : 3". Without scores it reads "0 : 0".
        var scores = result.winScores ?? [0, 0];
        scoreText.Text = $"{scores[self.index]} : {scores[opponent.index]}";
        borneOff.Show(game.GetBearingOffData(self.index).Count, game.GetBearingOffData(opponent.index).Count);
        pipsLeft.Show(self.GetPipCount(), opponent.GetPipCount());
        var loser = winner == self ? opponent : self;
        var isFinished = game.GetBearingOffData(winner.index).Count == game.gameConfig.GetGoalRequired();
        // The kind of win goes first, so a gammon is named even if the loser ran out of time. A
        // normal win is by bearing off if the winner has reached the goal, else by time or by
        // leaving.
        reason.SetLocaleText(result.winType switch
        {
            WinType.Gammon => "WON_BY_GAMMON",
            WinType.Ruzizezare => "WON_BY_RUZIZEZARE",
            _ when isFinished => "WON_BY_BEARING_OFF",
            _ => loser.playerState == PlayerState.TimeOut ? "WON_BY_TIME" : "WON_BY_LEAVING",
        }, ("XYZ_WINNER", winner.name ?? ""), ("XYZ_LOSER", loser.name ?? ""));
    }
}
