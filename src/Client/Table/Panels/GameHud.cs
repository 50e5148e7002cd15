using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>The line above the table: what is played for, and the menu with settings, rules and the way out.</summary>
public sealed partial class GameHud : BaseComponent
{
    private const float tooltipAnimationDuration = .2f, MenuStays = 4;

    private Tween? menuMove;
    private TimedCall? hideBurgerMenuSeq;

    /// <summary>The first games of a new player are played to their end.</summary>
    public bool exitDisabled { get; private set; }

    public bool isMenuOpen { get => menuButton.IsLit; private set => menuButton.IsLit = value; }

    private static GameConfiguration? Config => GameManager.I.gameConfiguration;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.LocaleChange] = _ => UpdateInfo();
        // The server has named the stake, or it was doubled.
        eventsToListen[EventType.HideMatchingScreen] = _ => Initialize();
        eventsToListen[EventType.ConsumableUpdated] = _ => UpdateInfo();
    }

    protected override void OnStart()
    {
        base.OnStart();
        Initialize();
    }

    public void Initialize()
    {
        if (Config is not { } config)
        {
            Debug.LogError($"GameHud Initialize: {Config == null}");
            return;
        }
        UpdateInfo();
        exitButton.Active = !config.IsOnboardingMode;
    }

    public void SetWinAmount(long amount)
    {
        winAmount.Text = NumberFormatter.ToSimpleK(amount);
        Middle?.Pot.Amount = winAmount.Text;
    }

    public void ToggleBurgerMenu()
    {
        hideBurgerMenuSeq?.Cancel();
        menuMove?.Kill();
        if (isMenuOpen)
        {
            isMenuOpen = false;
            menuMove = burgerTooltip.ScaleTo(0, tooltipAnimationDuration).With(Eases.InBack).OnDone(() => burgerTooltip.Active = false);
            return;
        }
        isMenuOpen = true;
        burgerTooltip.Active = true;
        burgerTooltip.Scale = Vector2.Zero;
        menuMove = burgerTooltip.ScaleTo(1, tooltipAnimationDuration).With(Eases.OutBack);
        UpdateInfo();
        hideBurgerMenuSeq = After(MenuStays, HideMenu);
    }

    /// <summary>Not from under the hand of a player who is about to choose: the click would go to the board.</summary>
    private void HideMenu()
    {
        var hand = burgerTooltip.FromStage(Stage.Input.PointerPlace);
        if (hand.X >= 0 && hand.Y >= 0 && hand.X <= burgerTooltip.Width && hand.Y <= burgerTooltip.Height)
            hideBurgerMenuSeq = After(MenuStays, HideMenu);
        else
            ToggleBurgerMenu();
    }

    public void OnOpenSettings()
    {
        ModalManager.I.OpenModal(ModalNames.SettingsPopup);
        ToggleBurgerMenu();
        FirebaseManager.LogEvent("settings_click");
        EventManager.I.TriggerEvent(EventType.UntriggerGuide);
    }

    public void OpenRulesModal()
    {
        ToggleBurgerMenu();
        ModalManager.I.OpenRulesModal();
    }

    public void OnExitGame()
    {
        if (isMenuOpen)
            ToggleBurgerMenu();
        if (exitDisabled)
            ModalManager.I.OpenFloatMessage("NO_QUIT");
        else
            GameManager.I.GameQuit();
    }

    /// <summary>What the winner will really be paid.</summary>
    private void UpdateInfo()
    {
        if (Config is not { } config)
            return;
        exitDisabled = config.IsOnboardingMode;
        variationName.SetLocaleText(NameOf(config));
        var hasStake = !config.IsOnboardingMode && config.roomCost > 0;
        if (hasStake)
            SetWinAmount(GameKinds.Of(config).GetPot(config));
        Middle?.HasStake = hasStake;
        ArrangeInfo(hasStake);
    }

    /// <summary>An ordinary game needs no name beside its stake.</summary>
    private static bool SaysForWhom => Config is { isSpectator: false } config && GameKinds.Of(config).Title == null;

    /// <summary>Beside the stake stands the kind of game; where the stake has a place of its own, the arena.</summary>
    private string NameOf(GameConfiguration config) =>
        config.isSpectator ? "YOU_ARE_WATCHING"
        : desk != null && config is { isRemoteGame: true, gameMode: GameMode.Public, IsOnboardingMode: false } && config.GetBetOption().arenaDisplayName is { Length: > 0 } arena ? arena
        : GameKinds.Of(config).Title is { } title ? title
        : config.roomType == RoomType.Hypergammon ? "HYPERGAMMON" : "CLASSIC";
}
