using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Modes.Tournaments;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Worlds.Walks;

// Gold and gems never leave a purse without a word. Whoever was away is led back to the game that they are staked for, or reads what became of them.
internal sealed partial class Walker
{
    private const int TimeToBeTold = 60; // in the lobby, with nothing in the way

    private static readonly TimeSpan timeToBook = TimeSpan.FromSeconds(10);

    private (string Owner, long Gold, long Gems, TimeSpan Since)? left; // what he had when he was here last
    private TimeSpan paidAt = TimeSpan.MinValue; // by himself, so that he need not be told
    private GameEnd? lastResult; // that he has seen before
    private bool isTold;

    private void TakeLeave()
    {
        if (left != null || UserManager.I.userData?.gameCode is not { } owner || FindBelongings(owner, isSeated: true) is not var (gold, gems))
            return;
        (left, lastResult, isTold) = ((owner, gold, gems, world.Clock.Now - timeToBook), GameManager.I.lastGameEnd, false);
        if (GameManager.I is { gameState: not (GameState.InActive or GameState.Over), gameConfiguration: { isSpectator: false } })
            walk.Sights.Add(Sights.Absence(GameManager.I.Kind.GetType()));
    }

    /// <summary>Once he is back, he does nothing else until he knows.</summary>
    private void AskForWhatIsGone()
    {
        var (owner, gold, gems, since) = left!.Value;
        var waited = -1; // nothing is gone so far
        while (!isTold && !IsSomebodyElse(owner) && paidAt < since && FindBelongings(owner, IsSeated) is var (goldNow, gemsNow) && (goldNow < gold || gemsNow < gems))
        {
            if (waited < 0)
            {
                Note($"had {gold} gold and {gems} gems, and has {goldNow} and {gemsNow}");
                setOutAt = lived;
            }
            waited += IsHome || waited < 0 ? 1 : 0;
            if (waited > TimeToBeTold)
            {
                walk.Tell($"While he was away {gold - goldNow} gold and {gems - gemsNow} gems have gone, and nobody says why.");
                break;
            }
            if (!IsHome)
                GoOnHome();
            Live(1);
        }
        left = null;
    }

    /// <summary>A tester who has cleared his settings comes back as a new guest.</summary>
    private bool IsSomebodyElse(string owner) => isTester && UserManager.I.userData is { } user && user.gameCode != owner;

    private static bool IsSeated => GameManager.I is { gameState: not GameState.InActive, gameConfiguration: { isRemoteGame: true, isSpectator: false } };

    /// <summary>What is in his purse by the books, and what is at stake in a game if he sits there.</summary>
    private (long Gold, long Gems)? FindBelongings(string owner, bool isSeated)
    {
        if (world.Server.Accounts.Change(books => books.FindByGameCode(owner)) is not { } purse)
            return null;
        var room = isSeated ? world.Server.Get<Matchmaker>().FindRoomOf(purse.Id) : null;
        var stake = room switch
        {
            null => 0,
            // All pay for the first game, and whoever wins it plays on for that.
            { Terms.IsTournament: true } => room.HasEnded && !world.Server.Get<TournamentGame>().IsFinalistWaiting(purse.Id) ? 0 : room.Terms.Cost,
            _ => world.Server.Accounts.Change(books => books.GetStake(purse.Id, room.Id)),
        };
        return (purse.Gold + stake, purse.Gems);
    }

    private void ListenForWord() => isTold |= left != null
        && (GameManager.I.lastGameEnd != lastResult && GameManager.I.gameEndScreen is Node { IsActive: true }
            || FindDialogs().Any(static dialog => dialog.FindAll<Locale>().Any(static text => text.LocaleTag == "GAME_ENDED_AWAY")));

    private void HearDeed(WireMessage message)
    {
        // A tester has the purse that he wishes for.
        if (Deeds.DescribePayment(message) != null || message is CustomUpdateMessage)
            paidAt = world.Clock.Now;
    }
}
