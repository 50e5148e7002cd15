using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

public sealed partial class GameEndScreen
{
    private static readonly Vector2 burstSize = new(900), trophySize = new(272, 272 * 160 / 140f);

    private const float CardHeight = EndCard.CardHeight;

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
    private readonly Avatar winnerPicture = new() { Size = new Vector2(228), Rim = AvatarRim.Brass, Pivot = new Vector2(.5f, 1) };

    private readonly GameEndPlayerProfile selfProfile = new(), opponentProfile = new();
    /// <summary>At the height of the names, so that there is room above it for what the opponent says.</summary>
    private readonly Label scoreText = new() { Style = Styles.Title, Top = 84 };
    private readonly Sprite potCoins = new("gold/3") { Size = new Vector2(122, 86) };
    private readonly Label potText = new() { Style = Styles.Heading with { Color = Palette.Brass300 } };
    private readonly Column pot;

    private readonly GameEndSummary summary = new();
    /// <summary>What features still offer for the game.</summary>
    private readonly Row cards = new() { Height = CardHeight, Gap = 12, Align = Align.Stretch };
    private readonly Row players;
    private readonly Column result;

    private readonly Counter purse = new("coin") { Start = 34, Width = 176 };

    /// <summary>Where coins fly.</summary>
    private readonly Node coinLayer = new() { Inset = 0 };

    /// <summary>What the opponent says, beside his picture: neither the headline nor the result lies there.</summary>
    private readonly SpokenWords message = new() { TailAtEnd = true, IgnoreLayout = true, Active = false, End = 176, Top = 8, Height = 64, MaxWidth = 270 };

    private readonly Button closeBtn, nextButton, rematchButton;
    private readonly IconButton shareBtn;
    private readonly Row mainButtons, otherButtons, offers = new() { Gap = 20 };
    private readonly Column buttons;
    private readonly Locale tapToSkip = new("TAP_TO_SKIP") { Style = Styles.Small };

    public GameEndScreen()
    {
        Inset = 0;
        Active = false;
        CatchesPointer = true;
        pot = new Column { Children = { potCoins, potText } };
        closeBtn = new Button("BACK", OnClickClose) { Name = "Close", Kind = ButtonKind.Second, Format = ButtonSize.Large, LetterSize = 24, Grow = 1 };
        nextButton = new Button("NEXT", OnClickNextMatch) { Name = "Next", Format = ButtonSize.Large, Glows = true, Grow = 1.7f };
        rematchButton = new Button("REMATCH", OnClickRematch) { Name = "Rematch", Icon = Icons.Handshake };
        mainButtons = new Row { Gap = 16, Children = { closeBtn, nextButton } };
        otherButtons = new Row { Gap = 20, Justify = Align.Center, Children = { offers, rematchButton } };
        buttons = new Column { Gap = 18, Align = Align.Stretch, Children = { mainButtons, otherButtons } };

        selfProfile.Clicked += OpenProfile;
        opponentProfile.Clicked += OpenProfile;

        Children.Add(burst.At(-160, .2f));
        Children.Add(confetti);
        Children.Add(trophy.At(34, .2f));
        Children.Add(winnerPicture.At(76, .2f));
        Children.Add(purse.At(20, 0));
        Children.Add(title.At(346, .3f));
        Children.Add((players = new Row
        {
            Left = 24,
            Right = 24,
            Align = Align.Start,
            Children = { selfProfile, new Node { Width = 150, Height = 124, Children = { scoreText, pot } }, opponentProfile, message },
        }).At(474, .4f));
        // A long result moves the buttons down.
        Children.Add((result = new Column { Left = 32, Right = 32, Gap = 26, Align = Align.Stretch, Children = { summary, cards, buttons } }).At(636, .5f));
        Children.Add(tapToSkip.At(1080, 1));
        shareBtn = new IconButton(Icons.ShareVariant) { Name = "Share", End = 24 };
        shareBtn.Children.Add(new NativeShare { graphicsParent = [buttons, purse, shareBtn] });
        Children.Add(shareBtn.At(20, 0));
        Children.Add(coinLayer);
    }

    /// <summary>Has the pictures of the end drawn while the game still runs.</summary>
    public static void DrawAhead(Stage stage)
    {
        stage.Backdrops.DrawAhead(NightRoom.Festive);
        stage.Backdrops.DrawAhead(NightRoom.Plain);
        foreach (var (name, size) in new[] { ("burst/lit", burstSize), ("trophy", trophySize) })
            if (stage.Catalog.Find<Picture>(name) is { } picture)
                stage.Images.DrawAhead(stage.Images.Get(picture, size));
    }

    /// <summary>The picture gives way to the cards.</summary>
    private void MakeRoomForCards(bool hasCards)
    {
        cards.Active = hasCards;
        title.Shift = players.Shift = result.Shift = new Vector2(0, hasCards ? CardHeight : 0);
        trophy.Scale = winnerPicture.Scale = new Vector2(hasCards ? .7f : 1);
    }

    private void ShowHeader()
    {
        var festive = IsFestive;
        var winner = selfWon ? selfPlayer : opponentPlayer;
        Surface = festive ? NightRoom.Festive : NightRoom.Plain;
        burst.Active = confetti.Active = trophy.Active = festive;
        winnerPicture.Active = !festive;
        winnerPicture.Show(winner);
        winnerPicture.Rim = AvatarRim.Brass;
        if (IsShared || IsWatched)
            title.SetLocaleText("X_WINS", ("XYZ_NAME", winner.name ?? ""));
        else
            title.SetLocaleText(gameEnd.winType switch
            {
                WinType.Gammon => "GAMMON",
                WinType.Ruzizezare => selfWon ? "RUZIZEZARE" : "RUZIZEZARE LOSS",
                _ => selfWon ? "YOU_WIN" : "YOU_LOSE",
            });
        selfProfile.Initialize(selfPlayer, gameConfiguration is { isRemoteGame: true, isSpectator: false }, selfWon, HasPot);
        opponentProfile.Initialize(opponentPlayer, isUser: false, !selfWon, HasPot);
        opponentProfile.ShowMarks(gameConfiguration.isRemoteGame ? TableFeatures.MakeOpponentMarks(Stage, opponentPlayer) : []);
        var scores = gameEnd.winScores ?? [0, 0];
        scoreText.Text = $"{scores[selfPlayer.index]} : {scores[opponentPlayer.index]}";
        purse.Active = (HasPot || Gold != 0) && !IsWatched && User != null;
        if (purse.Active)
            ShowPurse(User!.gold - (selfWon ? gameEnd.coinsWon : 0));
        tapToSkip.Active = true;
    }
}
