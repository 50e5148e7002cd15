/*
 * Shows the player's avatar, level, name, experience, boost and purse at the top of the lobby, and
 * in any other node that holds it. Initialize repaints all but the purse from the user data in
 * UserManager, whenever the header is enabled or one of its events arrives. For won experience the
 * caller first uses InitializeLocally, which holds the gain back from the display, and then AddXP,
 * whose coins release it through LandXp. FinishFlights cuts this short. Gold and gems take their
 * own way, through the two ConsumableButtons.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

/// <summary>Who the player is and what he owns, at the head of the lobby.</summary>
public sealed class Headup : BaseComponent
{
    private const float XpFlightSeconds = .55f, XpFan = 100;

    private readonly Avatar profileHolder = new() { Size = new Vector2(84) };
    private readonly Label playerName = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true, Grow = 1 };
    private readonly Label xpValue = new() { Style = Styles.Small };
    private readonly Bar progressSlider = new() { Width = 150 };
    private readonly Label boostFactor = new() { Style = Styles.Label with { Color = Palette.Sky300 }, Active = false };
    private int arrivingXp;   // not shown yet
    /// <summary>
    /// Set while experience is in flight, which is how FinishFlights knows that there is something
    /// to finish.
    /// </summary>
    private Action? xpArrived;
    private readonly ConsumableButton goldContainer = new(GameCurrencyType.Gold) { Grow = 1.2f }, gemContainer = new(GameCurrencyType.Gem) { Grow = 1 };

    /// <summary>Whether the purse leads to the store.</summary>
    public bool LeadsToStore { init => goldContainer.LeadsToMore = gemContainer.LeadsToMore = value; }

    protected override void Build()
    {
        Height = 92;
        Children.Add(new Row
        {
            Inset = 0,
            Gap = 18,
            Align = Align.Start,
            Children =
            {
                new AvatarButton(profileHolder, OpenProfile) { Name = "Profile" },
                new Column
                {
                    Grow = 1,
                    Gap = 8,
                    Align = Align.Stretch,
                    Children =
                    {
                        new Row
                        {
                            Gap = 20,
                            Padding = (10, 0, 0, 0),
                            Children =
                            {
                                goldContainer,
                                gemContainer,
                                new IconButton(Icons.Cog, OpenSettings) { Name = "Settings" },
                            },
                        },
                        new Row { Gap = 10, Children = { playerName, boostFactor, progressSlider, xpValue } },
                    },
                },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Whatever the news, the same full repaint follows. arrivingXp is left alone, so an
        // XpUpdated in the middle of a flight does not give away what has yet to land.
        foreach (var news in new[] { EventType.UpdateSelfAvatar, EventType.UpdateFrame, EventType.XpUpdated, EventType.NameChanged, EventType.XpBoostUpdate })
            eventsToListen[news] = _ => Initialize();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Initialize();
    }

    /// <summary>Lets gold or gems fly to their counter.</summary>
    public void ShowConsumableAnim(EventDataCurrency won, Node layer) => Find(won.type)?.AddCurrency(won, layer);

    /// <summary>Shows the experience as it was before the player won this much.</summary>
    public void InitializeLocally(int deltaXp)
    {
        // Has to be set before AddXP, because the landing coins count down from here. It replaces
        // an earlier amount and does not add to it.
        arrivingXp = deltaXp;
        Initialize();
    }

    /// <summary>Lets experience fly to the bar, which fills as it lands.</summary>
    public void AddXP(int delta, Vector2 originPos, Node layer, Action arrived)
    {
        xpArrived = arrived;
        // The whole-number division drops a remainder, and the last coin makes up for it by
        // clearing all that is left. If there were 8 coins, a delta of 50 would bring 6 with each
        // of the first seven and 8 with the last.
        new CoinStream { Picture = "xp", Seconds = XpFlightSeconds, Fan = XpFan, Landed = number => LandXp(delta / CoinStream.Coins, isLast: number == CoinStream.Coins) }
            .Fly(layer, originPos, progressSlider.WorldPosition);
    }

    /// <summary>A player who does not wait for the flights has it all at once.</summary>
    public void FinishFlights()
    {
        goldContainer.FinishFlights();
        gemContainer.FinishFlights();
        // Stands in for the last coin: nothing stays held back, and the caller still hears that
        // all has arrived.
        if (xpArrived != null)
            LandXp(0, isLast: true);
    }

    private void LandXp(int part, bool isLast)
    {
        arrivingXp = isLast ? 0 : arrivingXp - part;
        Initialize();
        if (!isLast)
            return;
        // Cleared before the call, so that a callback which starts another flight does not have
        // its new entry wiped, and a second finish does not call this one again.
        var arrived = xpArrived;
        xpArrived = null;
        arrived?.Invoke();
    }

    /// <summary>
    /// Other currencies have no counter here, and for them ShowConsumableAnim does nothing.
    /// </summary>
    private ConsumableButton? Find(GameCurrencyType type) => type switch
    {
        GameCurrencyType.Gold => goldContainer,
        GameCurrencyType.Gem => gemContainer,
        _ => null,
    };

    private void Initialize()
    {
        // Until there is user data the header stays as it is.
        if (UserManager.I.userData is not { } user)
            return;
        playerName.Text = user.name ?? "";
        profileHolder.Show(user.GetPlayerMiniInfo());
        // The user's total counts the gain already, so what is still flying is taken off: with 130
        // in all and 30 on the way, 100 is shown.
        SetLevelInfo(user.xp - arrivingXp);
        ShowBoost(HeaderBoosts.Find(Stage));
    }

    /// <summary>
    /// Null takes an ended boost away again: the bar turns back to brass and the factor is hidden.
    /// </summary>
    private void ShowBoost(HeaderBoost? boost)
    {
        progressSlider.Tone = boost?.Tone ?? BarTone.Brass;
        boostFactor.Active = boost != null;
        boostFactor.Text = boost?.Factor ?? "";
    }

    private void SetLevelInfo(int xp)
    {
        var levels = ConfigManager.I.GetConfig<LevelConfig>();
        var (gained, needed) = levels.GetProgress(xp);
        // Worked out from the same reduced amount as the bar, so the level on the avatar rises
        // only when the coin that crosses the border lands.
        profileHolder.Level = levels.GetLevelForXp(xp);
        xpValue.Text = $"{NumberFormatter.ToSimpleK(gained)}/{NumberFormatter.ToSimpleK(needed)}";
        // 30 of 120 fills a quarter. Where nothing more is needed the bar is full, which also
        // avoids a division by zero.
        progressSlider.Value = needed > 0 ? (float)gained / needed : 1;
    }

    private static void OpenSettings()
    {
        ModalManager.I.OpenSettingsModal();
        FirebaseManager.LogEvent("settings_click");
    }

    private static void OpenProfile()
    {
        // Logged first, so the click counts even if no profile opens because of a network error.
        FirebaseManager.LogEvent("profile_click");
        if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            Profiles.I?.OpenSelfProfile();
    }
}
