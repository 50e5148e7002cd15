/*
 * Offers two ways on from the lesson's start, and both buttons close the modal before they hand
 * over to TutorialManager. Learn releases the lesson that waits for isTutorialStarted, or leaves
 * it if the onboarding flow is to be shown; the other button ends it.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>Greets a new player and asks whether he knows the game.</summary>
public sealed class WelcomeFtueModal : BaseModal
{
    public WelcomeFtueModal() => stubborn = true;

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Picture = "mark",
        Shines = true,
        Children =
        {
            new Locale("FTUE_WELCOME") { Style = Styles.Title, Align = Align.Center },
            new Locale("FTUE_WELCOME_MSG") { Style = Styles.Body, Align = Align.Center, Balances = true },
            new DialogButtons
            {
                Children =
                {
                    new Button("FTUE_KNOW_IT", OnClickingSkip) { Name = "KnowIt", Kind = ButtonKind.Second, Height = 68, Grow = 1 },
                    new Button("FTUE_LEARN", OnClickingLearn) { Name = "Learn", Height = 68, Grow = 1.25f, Glows = true },
                },
            },
        },
    });

    private void OnClickingLearn()
    {
        FirebaseManager.LogEvent("tut_learn");
        CloseModal();
        TutorialManager.I.StartTutorial();
    }

    private void OnClickingSkip()
    {
        CloseModal();
        // With fromPopup true and a connection, the onboarding flow is skipped and does not send
        // the player to the lobby; an open invitation still does.
        TutorialManager.I.SkipTutorialAndStartBetGame(fromPopup: true);
    }
}

public static class TutorialOpeners
{
    public static void OpenFtueWelcomeModal(this ModalManager modals) => modals.OpenModal(ModalNames.WelcomeFtueModal);
}
