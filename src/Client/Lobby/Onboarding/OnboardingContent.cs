/*
 * Registers the sound of the progress bar and two gallery views of the onboarding screen, one
 * midway and one after the last game. Show prepares the managers in the order of a real visit: the
 * player, the state before the game, then the game's end.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

/// <summary>What belongs to a new player's first games, and their screen in the gallery.</summary>
internal sealed class OnboardingContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        // A die runs along the bar.
        catalog.Sound("dice_trail", 1.9f, mix =>
        {
            mix.Add(new Air(1.1f, 400, 2200, .3f, .9f), volume: .5f);
            mix.Play("A4 C#5 E5 A5 C#6", pitch => new Struck(Body.Kalimba, pitch, .4f), .2f, at: .05f, volume: .6f);
        }, level: .7f);
        // One game of three played: the flow goes on, and a next game is offered.
        catalog.Sample("onboarding/next", static () => Show(played: 1));
        catalog.Sample("onboarding/done", static () => Show(played: 3));
    }

    private static Node Show(int played)
    {
        UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", avatarId = "faces/leyla", coins = 5100, gems = 50 });
        // Reports one game fewer than played, and ProcessGameEnd then reports played itself, so
        // there is a step to animate: from 0 to 1, or from 2 to 3.
        OnboardingManager.I.ProcessUserGet(new OnboardingData
        {
            OnboardingGamesCompleted = played - 1,
            MaxOnboardingGames = 3,
            OnboardingGamesInfo = [.. Enumerable.Range(1, 3).Select(static number => new OnboardingGameMetaInfo
            {
                Header = $"ONBOARDING_GAME_{number}",
                SubHeader = $"ONBOARDING_GAME_{number}_MSG",
                BetAmount = OnboardingData.PrizeStep * number,
            })],
        });
        OnboardingManager.I.ProcessGameEnd(new OnboardingGameEndData { ShowOnboardingFlow = played < 3, OnboardingGamesCompleted = played });
        // The callback does nothing, so the finished sample stays on its farewell.
        return new Node { Inset = 0, Surface = NightRoom.Lobby, Children = { new OnboardingMainUI(static () => { }), new GuideHandler() } };
    }
}
