/*
 * Builds the frame shared by the dialogs that start a game, and runs the start itself. Build puts
 * the nodes from MakeChoices between the heading and the buttons; a subclass can add the facts row
 * with MakeFacts and fill its times with ShowTimes. Both start buttons go through Begin, which
 * asks TakeChoice for the configuration and hands it to a setup step. That step receives the
 * action that really starts the game.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <summary>A dialog on which the player chooses a game, reads its rules, and starts it.</summary>
public abstract class BaseStartModal : BaseModal
{
    /// <summary>
    /// Set while Build fills the frame, just before MakeChoices is called, so a subclass may
    /// already write its title there. Moving it below MakeChoices would leave it null at that
    /// moment.
    /// </summary>
    protected Locale heading = null!;

    protected readonly IconButton store = new(Icons.Storefront, static () => ModalManager.I.OpenStoreModal(StoreType.Gold, StoreSource.BetModal)) { Name = "Store", Start = 14, Top = 14, IgnoreLayout = true };

    /// <summary>
    /// Made with the dialog and not in MakeFacts, so ShowTimes can fill them before the row exists,
    /// as the offline dialog does.
    /// </summary>
    private readonly Locale turnTimerText = new() { Name = "TurnTime", Style = Styles.Number }, penaltyTimerText = new() { Name = "ReserveTime", Style = Styles.Number };

    protected abstract IEnumerable<Node> MakeChoices();

    /// <summary>The game that the player has chosen. None if he can't begin it; then he has been told why.</summary>
    protected abstract GameConfiguration? TakeChoice();

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children =
        {
            store,
            (heading = new Locale { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center }),
            MakeChoices(),
            new DialogButtons
            {
                Children =
                {
                    new Button("GAME_RULES", static () => ModalManager.I.OpenRulesModal()) { Kind = ButtonKind.Second, Height = 68, Grow = 1 },
                    new Button("PLAY", () => Begin(TestBoard.SetUpBefore)) { Name = "Start", Height = 68, Grow = 1.25f },
                },
            },
            new Button("Set up the board", () => Begin(static (config, start) => ModalManager.I.OpenTestBoardSetupModal(config, start)))
            {
                // The button is made in every build, but is active only in a development one.
                Name = "CustomStart",
                Kind = ButtonKind.Quiet,
                Active = DeviceManager.IsDevBuild,
            },
        },
    });

    /// <summary>What a game is about, and how much time it gives.</summary>
    protected Row MakeFacts(params ReadOnlySpan<Node> others) => new()
    {
        Gap = 8,
        Padding = (8, 12),
        Surface = new PanelSurface(18),
        Children =
        {
            others.ToArray(),
            Fact("TURN_TIME", new Sprite(Icons.TimerOutline) { Size = new Vector2(22), Tint = Palette.Mist200 }, turnTimerText),
            Fact("RESERVE_TIME", new Sprite(Icons.TimerSand) { Size = new Vector2(22), Tint = Palette.Mist200 }, penaltyTimerText),
        },
    };

    protected static Column Fact(string name, Sprite picture, Label value) => new()
    {
        Grow = 1,
        Children = { new Locale(name) { Style = Styles.Small, MaxLines = 1, Shrinks = true }, new Row { Gap = 6, Children = { picture, value } } },
    };

    /// <summary>
    /// Both values are in seconds and go into the same translated text: a turn of 30 is passed as
    /// NMBR = 30.
    /// </summary>
    protected void ShowTimes(int turn, int reserve)
    {
        foreach (var (text, seconds) in new[] { (turnTimerText, turn), (penaltyTimerText, reserve) })
            text.SetLocaleText("SECONDS_SHORT", ("NMBR", seconds));
    }

    private void Begin(Action<GameConfiguration, Action> setUp)
    {
        // Without a choice the dialog stays open, and nothing is logged or started.
        if (TakeChoice() is not { } config)
            return;
        FirebaseManager.LogEvent("play_bet_screen");
        // Closed before the setup step, which may open a dialog of its own.
        CloseModal();
        // Runs only when the setup step calls it; until then no game has been initialised. It uses
        // the same configuration object that the step was given.
        setUp(config, () =>
        {
            GameManager.I.Init(config);
            EventManager.I.TriggerEvent(EventType.DisableStart);
        });
    }
}
