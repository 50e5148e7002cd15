using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <summary>A dialog on which the player chooses a game, reads its rules, and starts it.</summary>
public abstract class BaseStartModal : BaseModal
{
    protected Locale heading = null!;

    protected abstract IEnumerable<Node> MakeChoices();

    protected abstract void OnStartBtnClicked();

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children =
        {
            (heading = new Locale { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center }),
            MakeChoices(),
            new DialogButtons
            {
                Children =
                {
                    new Button("GAME_RULES", static () => ModalManager.I.OpenRulesModal()) { Kind = ButtonKind.Second, Height = 68, Grow = 1 },
                    new Button("PLAY", OnStartBtnClicked) { Name = "Start", Height = 68, Grow = 1.25f },
                },
            },
        },
    });

    protected void Begin(GameConfiguration config)
    {
        FirebaseManager.LogEvent("play_bet_screen");
        CloseModal();
        TestBoard.SetUpBefore(config, () =>
        {
            GameManager.I.Init(config);
            EventManager.I.TriggerEvent(EventType.DisableStart);
        });
    }
}
