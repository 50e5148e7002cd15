/*
 * Builds the nodes of the matching screen and switches them between searching and found. The page
 * holds the room, and beside it the pot, both cards and the greeting, so that the room can fade
 * away while faces and pot travel on to the table. Initialize sets the configuration and the
 * opponent first, then calls ShowArena and ShowAsSearching, which read them; OnMatchFound calls
 * ShowAsFound. Texts, pictures and opacity are set anew for each search, because the same nodes
 * serve again after a match or a cancelled search.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

public sealed partial class MatchingScreen
{
    private const float AppearSeconds = .24f, WelcomeSeconds = .4f, ShowsAtLeast = .2f, GreetingStays = 3, DrawsAheadAfter = 1, Margin = 20, CardsTop = 318, CardsShare = .4f;
    /// <summary>
    /// Public because MatchingContent registers the loop under this name.
    /// </summary>
    public const string SearchSound = "matching_reel";

    private static readonly TextStyle versus = Styles.Title with { Color = Palette.Brass100 };

    /// <summary>All that the screen shows.</summary>
    private readonly Node page = new() { Inset = 0, CatchesPointer = true, SpansWindow = true, Active = false };

    /// <summary>The place that the game is for.</summary>
    private readonly Node room = new() { Inset = 0 };

    /// <summary>All that is in the room besides the two players.</summary>
    private readonly Node furniture = new() { Inset = 0 };
    private readonly Locale modeText = new() { Style = (Styles.Title with { Size = 38, LineHeight = 48 }).OnPicture(), Left = 24, Right = 24, Align = Align.Center };
    private readonly MatchingPlayerProfile userCard = new() { Start = Margin }, oppoCard = new() { End = Margin };
    private readonly FaceReel searchingGlass = new();
    private readonly Panel bet = new() { Left = 72, Right = 72, Height = 158 };

    /// <summary>What lies on the panel goes with the players to the table.</summary>
    private readonly Column pot = new() { Gap = 2 };
    /// <summary>
    /// Has no picture until ShowPot chooses a heap for the amount.
    /// </summary>
    private readonly Sprite betCoinsIcon = new() { Size = new Vector2(190, 135) };
    private readonly Label betAmount = new() { Style = Styles.Display with { Size = 54, LineHeight = 62 } };
    private readonly Locale potWords = new() { Style = Styles.Small };
    private readonly Locale searchingText = new() { Style = Styles.Label with { Color = Palette.Mist200 } };
    private readonly Spinner searchingSign = new() { Size = new Vector2(28) };
    private readonly Chip freeTicket = new(), freeFirstReroll = new();
    private readonly Locale greetingText = new() { Style = Styles.Tip };

    /// <summary>What the opponent says.</summary>
    private readonly Tip greeting;
    private readonly PrivateRoom privateRoom = new() { Left = 72, Right = 72 };
    private readonly Button cancelButton, inviteButton;

    public MatchingScreen()
    {
        Inset = 0;
        // Both buttons call instance methods, which a field initializer may not refer to, so they
        // are made here. They must exist before AddWaysToFriends and the furniture take them in.
        cancelButton = new Button("CANCEL", Cancel) { Name = "CancelSearch", Kind = ButtonKind.Quiet, MinWidth = 240 };
        inviteButton = new Button("INVITE", OnClickInvite) { Name = "Invite", Grow = 1 };
        pot.Children.Add([betCoinsIcon, betAmount, potWords]);
        // The reel lies within the opponent's picture, so it moves and scales along with it.
        oppoCard.ProfileHolder.Children.Add(searchingGlass);
        AddWaysToFriends();
        userCard.Words.Children.Add(freeTicket);
        userCard.Words.Children.Add(freeFirstReroll);
        furniture.Children.Add(modeText.At(40, .1f));
        furniture.Children.Add(new Sprite("versus") { Size = new Vector2(96), Children = { new Locale("VS") { Style = versus } } }.At(384, CardsShare));
        furniture.Children.Add(bet.At(746, .55f));
        furniture.Children.Add(privateRoom.At(680, .5f));
        furniture.Children.Add(new Row { Gap = 12, Children = { searchingSign, searchingText } }.At(944, .7f));
        furniture.Children.Add(cancelButton.At(1010, .85f));
        room.Children.Add(furniture);
        page.Children.Add(room);
        // Pot and cards are added to the page and not to the room, or they would vanish when
        // GoToTable fades the room. Coming after it, they also lie above it.
        page.Children.Add(pot.At(658, .55f));
        page.Children.Add(userCard.At(CardsTop, CardsShare));
        page.Children.Add(oppoCard.At(CardsTop, CardsShare));
        page.Children.Add(greeting = new Tip { Active = false, MaxWidth = 300, Children = { greetingText } });
        Children.Add(page);
    }

    /// <summary>Most players go back to where they played last.</summary>
    private void DrawAhead()
    {
        var bets = ConfigManager.I.GetConfig<ClassicBetConfig>();
        var lastBet = GamePrefs.GetLong(GameConfiguration.GetPrefKeyForLastPlayedBet(GameMode.Public, RoomType.Classic, MatchType.MatchMaking));
        // If the last stake has no bet option, the first option stands in. With no options at all
        // the name becomes "", no place is found, and only the reel is drawn ahead.
        var arena = (bets.GetBetOption(lastBet) ?? bets.GetBetOptions().FirstOrDefault())?.arenaName;
        if (Stage.Catalog.Find<PlaceRoom>(arena ?? "") is { } place)
            Stage.Backdrops.DrawAhead(place);
        searchingGlass.DrawAhead();
    }

    /// <summary>
    /// False also while there is no configuration. Without a stake the pot and both stakes are
    /// hidden, and OnMatchFound leaves out the flight of the coins.
    /// </summary>
    private bool HasStake => gameConfiguration is { roomCost: > 0 };

    private void ShowArena(GameConfiguration config)
    {
        var option = config.GetBetOption();
        // An unknown arena keeps the surface that is already there; the plain night room serves
        // only when there was none.
        room.Surface = Stage.Catalog.Find<PlaceRoom>(option.arenaName ?? "") ?? room.Surface ?? NightRoom.Plain;
        modeText.SetLocaleText(config.gameMode == GameMode.Private ? "PRIVATE" : option.arenaDisplayName ?? "");
    }

    /// <summary>
    /// Undoes what ShowAsFound, GoToTable and a cancelled search leave behind: faded nodes,
    /// pictures and a pot that have flown off, a disabled button. It reads gameConfiguration and
    /// opponent, so both must be set before.
    /// </summary>
    private void ShowAsSearching()
    {
        userCard.PutBack();
        oppoCard.PutBack();
        userCard.ProfileHolder.Rim = AvatarRim.Ivory;
        oppoCard.ProfileHolder.Rim = AvatarRim.Night;
        page.Alpha = room.Alpha = furniture.Alpha = 1;
        pot.PutBack();
        bet.Active = pot.Active = userCard.Stake.Active = oppoCard.Stake.Active = HasStake;
        ShowPot(0);
        potWords.SetLocaleText("IN_THE_POT");
        // A private room and an opponent known beforehand have nobody to search for, so reel,
        // spinner, text and sound stay off.
        var isSearching = !IsPrivate && opponent == null;
        searchingGlass.Active = searchingSign.Active = isSearching;
        searchingGlass.Alpha = 1;
        searchingText.SetLocaleText(isSearching ? "SEARCHING" : "");
        // Comes after Initialize has filled the opponent's card, since in a private game it puts
        // the friend or a "?" there instead.
        ShowPrivateRoom();
        cancelButton.Alpha = 1;
        cancelButton.Interactable = true;
        // An opponent who is awaited comes at once.
        cancelButton.Active = opponent == null;
        greeting.Active = false;
        if (isSearching)
            AudioManager.I.PlayEffectInLoop(SearchSound);
    }

    private void ShowAsFound()
    {
        searchingSign.Active = cancelButton.Interactable = false;
        // An opponent known from the start is not announced as found.
        searchingText.SetLocaleText(opponent == null ? "OPPONENT_FOUND" : "");
        cancelButton.FadeTo(0, AppearSeconds);
        privateRoom.FadeTo(0, AppearSeconds);
        searchingGlass.FadeOutAndDeactivate(AppearSeconds);
        // The picture jumps to 1.08 and settles back to its own size.
        oppoCard.ProfileHolder.Scale = new Vector2(1.08f);
        oppoCard.ProfileHolder.ScaleTo(1, .4f).With(Eases.OutBack);
        // OnMatchFound looks at greeting.Active right after this method to choose its wait. With a
        // stake it waits 3 - 1.35 = 1.65 seconds before the coins fly, so that words and coins end
        // together.
        if (GameKinds.Of(gameConfiguration).GetGreeting(gameConfiguration!) is { } words)
            Greet(words);
    }

    private void Greet(string words)
    {
        greetingText.SetLocaleText(words);
        greeting.Alpha = 1;
        AnimationManager.I.ToggleTooltip(greeting, GreetingStays);
        greeting.PointAt(oppoCard.ProfileHolder);
    }

    /// <summary>
    /// Picks the heap by how full the pot is, where full means both stakes. With a stake of 500,
    /// 500 coins give half of GoldHeap.Largest and 1000 give all of it. Max keeps a free game from
    /// dividing by zero, and Min stops at the largest picture. Needs a configuration.
    /// </summary>
    private void ShowPot(long coins)
    {
        betAmount.Text = NumberFormatter.ToSimpleK(coins);
        betCoinsIcon.PictureName = $"gold/{Math.Min(GoldHeap.Largest, GoldHeap.Largest * coins / Math.Max(1, 2 * gameConfiguration!.roomCost))}";
    }

    private Sequence Appear()
    {
        // ShowAsSearching has just made the page opaque, so the fade has to start from 0 here.
        page.Alpha = 0;
        // The caller appends the change of scene, which thus comes after .24 + .2 = .44 seconds,
        // and the screen is seen even when the server answers quickly.
        return new Sequence().Append(page.FadeTo(1, AppearSeconds)).Wait(ShowsAtLeast);
    }
}
