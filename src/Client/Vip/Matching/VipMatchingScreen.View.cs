/*
 * Builds what the matching screen shows and gives the steps by which it appears, waits and leaves.
 * The constructor makes the whole tree once, with the page inactive until ShowScreen turns it on.
 * ShowPlayers sets the screen back for a new game, and WaitForChallenger adds timer, viewers and
 * the button to cancel. Appear and LeaveFurniture return sequences to which the caller appends
 * what comes next; it keeps them in movement, so that StopMoving can end them.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Vip;

public sealed partial class VipMatchingScreen
{
    private const float Seconds = .3f, Margin = 20, CardsTop = 318, CardsShare = .4f, LampSize = 210, LightsAfter = .25f;

    private static readonly TextStyle versus = Styles.Title with { Color = Palette.Brass100 };

    /// <summary>
    /// Whether this is active also tells the rest of the class if the screen is in use:
    /// UpdatePlayers, OnSpectatorRoomJoinAck and OnCancelConfirm ask for it.
    /// </summary>
    private readonly Node page = new() { Inset = 0, CatchesPointer = true, SpansWindow = true, Active = false };
    private readonly VelvetCurtain curtain = new();

    /// <summary>All that hangs before the curtain, besides the two players.</summary>
    private readonly Node furniture = new() { Inset = 0 };
    private readonly MatchingPlayerProfile selfProfile = new() { Start = Margin }, opponentProfile = new() { End = Margin };
    private readonly TableLamp lamp = new() { Size = new Vector2(LampSize) };
    private readonly Column waiting;
    private readonly CountDownTimer waitingTimer = new() { Style = Styles.Heading, timerParameters = new() { autoFormat = false, unitCounts = 2, shortFormat = true } };
    private readonly Label viewersCount = new() { Style = Styles.Body with { Color = Palette.Mist200 } };
    private readonly Button closeButton;

    public VipMatchingScreen(GameBoard? board)
    {
        this.board = board;
        Inset = 0;
        closeButton = new Button("CANCEL", OnClose) { Name = "CancelWait", Kind = ButtonKind.Second, MinWidth = 240 };
        waiting = new Column { Left = 56, Right = 56, Gap = 6, Padding = (24, 18), Surface = new PanelSurface { Rarity = Rarity.Epic }, Children = { new Locale("VIP_HOST_INFO") { Style = Styles.Body, Align = Align.Center, Balances = true }, waitingTimer, viewersCount } };
        furniture.Children.Add(
        [
            lamp.At(60, .2f),
            new Sprite("versus") { Size = new Vector2(96), Children = { new Locale("VS") { Style = versus } } }.At(384, CardsShare),
            waiting.At(720, .55f),
            closeButton.At(1010, .85f),
        ]);
        // The players are children of the page and not of the furniture, because their pictures
        // must be able to stay while the furniture fades.
        page.Children.Add([curtain, furniture, selfProfile.At(CardsTop, CardsShare), opponentProfile.At(CardsTop, CardsShare)]);
        Children.Add(page);
    }

    private void ShowPlayers(GameConfiguration config, PlayerMiniInfo? host, PlayerMiniInfo? opponent)
    {
        // One who watches sees the host on this side; one who plays sees himself, and the host is
        // not used. Without any data an empty card stands in.
        var first = config.isSpectator ? host : UserManager.I.userData?.GetPlayerMiniInfo();
        selfProfile.Initialise(first ?? new(), config.roomCost);
        ShowOpponent(config, opponent);
        selfProfile.ProfileHolder.Rim = AvatarRim.Ivory;
        opponentProfile.ProfileHolder.Rim = AvatarRim.Night;
        selfProfile.PutBack();
        opponentProfile.PutBack();
        // These belong to the wait of a host alone. They stay off until WaitForChallenger turns
        // them on.
        waiting.Active = closeButton.Active = false;
        lamp.IsLit = false;
    }

    /// <param name="opponent">Null for a challenger who is not known yet.</param>
    private void ShowOpponent(GameConfiguration config, PlayerMiniInfo? opponent)
    {
        opponentProfile.Initialise(opponent ?? new(), config.roomCost);
        // Comes after Initialise, so that the word for waiting takes the place of the empty card's
        // name.
        if (opponent == null)
            opponentProfile.SetName(LocaleManager.I.GetLocaleString("WAITING"));
    }

    private void WaitForChallenger(float seconds, int viewers)
    {
        // An answer may arrive when the opponent is already found, and must not put the empty card
        // over him. Without a game, or for one who watches, there is nobody to wait for.
        if (isFound || gameConfiguration is null or { isSpectator: true })
            return;
        // The host to whom the player came may have left, and the table is his now.
        ShowOpponent(gameConfiguration, null);
        waiting.Active = closeButton.Active = true;
        // Runs again with each answer to a room check, so the timer follows the seconds that the
        // server gives last.
        waitingTimer.StartTimer(seconds);
        ShowViewers(viewers);
        lamp.LightUp(LightsAfter);
    }

    /// <summary>
    /// Also called by the event for viewers, at which time the box may be hidden; only the text
    /// changes. The number has no grouping: 1200 stays 1200.
    /// </summary>
    private void ShowViewers(int count) =>
        viewersCount.Text = string.Create(CultureInfo.InvariantCulture, $"{LocaleManager.I.GetLocaleString("BET_VIEWERS")}: {count}");

    /// <summary>
    /// For a screen that goes on behind a closed curtain without Appear, as in ContinueSearching.
    /// It takes back the 0 that a fade may have left.
    /// </summary>
    private void ShowFurniture() => furniture.Alpha = selfProfile.Alpha = opponentProfile.Alpha = 1;

    private Sequence Appear()
    {
        // All is made unseen first, or it would stand in the open while the curtain closes. The
        // curtain takes .5 s and the three fades run together for .3 s, so what the caller appends
        // starts after .8 s.
        furniture.Alpha = selfProfile.Alpha = opponentProfile.Alpha = 0;
        return new Sequence().Append(curtain.CloseSlowly())
            .Append(furniture.FadeTo(1, Seconds)).Join(selfProfile.FadeTo(1, Seconds)).Join(opponentProfile.FadeTo(1, Seconds));
    }

    private Sequence LeaveFurniture(bool withPlayers)
    {
        // Off at once and not with the fade, so that nobody can cancel during the .6 s that
        // follow.
        closeButton.Active = false;
        var leaving = new Sequence().Wait(Seconds).Append(furniture.FadeTo(0, Seconds));
        // Without the players only their words fade. GoToTable needs the pictures, since it hands
        // them to the board, which seats them.
        foreach (var player in new[] { selfProfile, opponentProfile })
            leaving.Join(withPlayers ? player.FadeTo(0, Seconds) : player.Words.FadeTo(0, Seconds));
        return leaving;
    }
}
