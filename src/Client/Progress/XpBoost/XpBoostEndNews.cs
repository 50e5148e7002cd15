/*
 * Offers, after a loss that ended a live streak, to light the lamp again for gems. Tell returns
 * news just while CanRevive holds, and its button runs Revive, which checks the network and the
 * gems before it sends the request. The manager's own handler restores the streak and triggers
 * OnXpBoostRecovered, on which DyingLamp burns again.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

/// <summary>What the end of a game says of the lamp that a loss has put out: gems light it again. While it burns it stands beside the experience.</summary>
internal static class XpBoostEndNews
{
    private const float LampSize = .55f;

    public static EndNews? Tell(GameOutcome game)
    {
        // CanRevive includes the time left in the event, so no offer is made too close to its end.
        if (!game.Config.IsXpBoostApplicable() || !game.Result.wasXPBoostLiveAtStart || XpBoostLooks.Boost is not { } boost || !boost.CanRevive())
            return null;
        return new("boost")
        {
            State = NewsState.Lost,
            Weight = 60,
            Title = "LAMP_OUT",
            Art = new DyingLamp(boost.Data.previousWinStreak),
            Action = new EndAction("LIGHT_AGAIN", button => Revive(boost, game.Result.roomSummary, button)) { Name = "Revive" }.With("gem", boost.GetRevivingGems()),
        };
    }

    private static void Revive(XpBoostManager boost, string? game, EndAction button)
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        var price = boost.GetRevivingGems();
        if (!UserManager.I.userData!.IsGemSufficient(price))
        {
            ModalManager.I.OpenStoreModal(StoreType.Gem, StoreSource.XpBoostRecoverButton);
            return;
        }
        // The wait starts after the checks, so a network error or a detour to the store leaves the
        // button as it was; a failed request ends the wait too.
        button.Waits = true;
        new Request<XpBoostStreakRevive>(UserPayloadURI.GetXPBoostStreakRevive, new XpBoostStreakReviveMessage
        {
            Payload = new() { streakToRevive = boost.Data.previousWinStreak, revivingGems = price, roomSummary = game },
        })
        {
            IsGood = static answer => answer.errorCode == 0,
            Done = _ => button.Settle(),
            Failed = () => button.Waits = false,
            IsRepeated = true,
        }.Send(button);
    }

    /// <summary>Goes out as soon as it is seen, and burns again once that was paid for.</summary>
    private sealed class DyingLamp(int streak) : BaseComponent
    {
        private readonly BoostLamp lamp = new(LampSize, streak);

        protected override void RegisterEventsToListen()
        {
            base.RegisterEventsToListen();
            eventsToListen[EventType.OnXpBoostRecovered] = _ => lamp.TurnTo(streak);
        }

        protected override void OnStart()
        {
            base.OnStart();
            Children.Add(lamp);
            // The lamp is built with the lost streak and turned to 0 once started, so a streak of
            // 3 is seen going from 3 to 0.
            lamp.TurnTo(0);
        }
    }
}
