/*
 * Plays the event for companion accounts. Hear reacts to messages that reach a companion and acts
 * after a delay, while LookAround lets a chain of finders pick at most one thing to do. The
 * finders read and change the books, but what they return is an action that speaks only after that
 * change is done. Invitations, answers and pokes go out as the requests that CoopPartners handles,
 * so its rules decide about them. The list of players online is kept for a second and shared
 * between looks.
 */
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Companions;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Friends;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Coop;

/// <summary>Companions build with every player who asks, and keep pace, so that the event can be played without other people.</summary>
internal sealed class CoopCompanions(CoopEvent coop, AccountStore accounts, Clients clients, ServerSettings settings) : ICompanionHabit
{
    private const int MostCompany = 2;
    private const int MostLookedAt = 20; // of the players of a busy server, each time others

    private static readonly TimeSpan untilNextCount = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Null until the first count. It may be up to a second old, so a player on it can have left
    /// already.
    /// </summary>
    private long[]? here; // the players
    private long counted;

    public void Hear(Companion companion, WireMessage message)
    {
        switch (message)
        {
            case CoOpInviteReceiveAckMessage { Payload.NewInviter.GameCode: { } inviter }:
                Accept(companion, inviter);
                break;
            case CoOpEventPokeResMessage:
                // CoopPartners has set IsPoked on the companion's tower before this message goes
                // out, so FindWork finds the flag when the delay is over.
                companion.Later(5, 15, () => LookAround(companion));
                break;
            case BuddyResponseMessage { Payload: { } friend } when friend.buddyAcceptedAck || friend.acceptedAck:
                companion.Later(10, 20, () => LookAround(companion));
                break;
        }
    }

    /// <summary>One thing at a time.</summary>
    public void LookAround(Companion companion) => accounts.Change(books =>
    {
        var account = companion.Account;
        var record = coop.Open(account, books);
        // The first finder with a result wins and the later ones do not run. This matters because
        // some of them change the books as they choose: waiting inviters come first, then towers
        // already begun, then new partners, then strangers.
        return !coop.IsUnlocked(account, books) || !coop.IsLive(record) ? null
            : FindInviter(companion, record, books) ?? FindWork(companion, record, books) ?? FindPartner(companion, record, books) ?? FindLonely(companion, books);
    })?.Invoke();

    /// <summary>
    /// The state may change during the delay, so CoopPartners checks everything again when the
    /// answer arrives. Accepting the same inviter twice does no harm, as the second answer only
    /// gets the tower that exists.
    /// </summary>
    private static void Accept(Companion companion, string inviter) => companion.Later(3, 10, () => companion.Say(RouterHeader.User, UserPayloadURI.CoOpInviteReaction,
        new CoOpInviteReactionPayload { Payload = new() { InviterId = inviter, Reaction = CoOpEventInviteReaction.Accepted } }));

    /// <summary>A player has asked while the companion was away.</summary>
    private static Action? FindInviter(Companion companion, CoopRecord record, Books books)
    {
        if (record.InvitedBy.Count == 0)
            return null;
        // New invitations are added at the end, so this is the one that has waited longest. The
        // code is read here because the action runs outside the books.
        var inviter = books.Find(record.InvitedBy[0])!.GameCode;
        return () => Accept(companion, inviter);
    }

    private Action? FindWork(Companion companion, CoopRecord record, Books books)
    {
        foreach (var tower in record.Towers.Where(tower => !coop.IsComplete(tower) && !books.Read<Profile>(tower.Partner).IsCompanion))
        {
            // A poke earns one turn even if the share is met. Example for GetShare: with 1000
            // points to complete, ids whose sum leaves 2 when divided by 4, and half the event
            // gone, time asks for .45 * 1000 * .5 = 225. If the player has built 400, .7 * 400 =
            // 280 is more, so the companion spins while it has less than 280.
            if (tower.IsPoked || tower.Own < coop.GetShare(companion.Account, tower.Partner, tower.Partners, coop.Period.Progress))
            {
                // The ammo for the single turn is granted before the request is made. Clearing the
                // flag in the same change keeps one poke from causing a turn at every later look.
                coop.Change(companion.Account, books, own =>
                {
                    own.Ammo++;
                    own.Find(tower.Id)!.IsPoked = false;
                });
                return () => companion.Say(RouterHeader.User, UserPayloadURI.CoOpEvenWheelSpinReq,
                    new CoOpEventWheelSpinReqMessage { Payload = new() { objectiveID = tower.Id, Multiplier = 1 } });
            }
            // Reached only when the companion has done its share. With 500 points of its own it
            // may poke a partner who has 400 or fewer. The day of the poke is noted by
            // CoopPartners, not here.
            if (coop.MayPoke(tower))
            {
                var partner = books.Find(tower.Partner)!.GameCode;
                return () => companion.Say(RouterHeader.User, UserPayloadURI.CoOpEventPokeReq,
                    new CoOpEventPokeReqMessage { Payload = new() { ObjectiveID = tower.Id, PokeGameCode = partner } });
            }
        }
        return null;
    }

    private Action? FindPartner(Companion companion, CoopRecord record, Books books)
    {
        // Find gives 0 when no buddy fits, so 0 stands for nobody here and in FindLonely.
        var friend = books.Read<Relations>(companion.Account).Buddies.Find(buddy => !record.Asked.Contains(buddy) && record.FindWith(buddy) is null
            && MayAsk(buddy, books) && coop.FindPlace(coop.Open(buddy, books)) is not null);
        if (friend == 0 || coop.FindPlace(record) is null)
            return null;
        // Noted before the invitation is sent, so a friend who declines or does not answer is not
        // asked again at the next look.
        coop.Change(companion.Account, books, own => own.Asked.Add(friend));
        var code = books.Find(friend)!.GameCode;
        return () => companion.Say(RouterHeader.User, UserPayloadURI.CoOpEventInvite, new CoOpEventInviteReqPayload { Payload = new() { InviteeGameCodes = [code] } });
    }

    /// <summary>A player without friends to build with gets to know two companions who would like to.</summary>
    private Action? FindLonely(Companion companion, Books books)
    {
        if (!companion.HasRoomForFriends(books))
            return null;
        var players = FindPlayers();
        if (players.Length > MostLookedAt)
            players = books.Secrets.GetItems(players, MostLookedAt);
        // A single buddy who has the event unlocked, companion or not, means the player is not
        // lonely. Company counts the companions that have already offered themselves, whether or
        // not the player accepted.
        var lonely = players.FirstOrDefault(player => MayAsk(player, books)
            && books.AreOnSpeakingTerms(player, companion.Account)
            && coop.Open(player, books).Company is var company && company.Count < MostCompany && !company.Contains(companion.Account)
            && !books.Read<Relations>(player).Buddies.Exists(buddy => coop.IsUnlocked(buddy, books)));
        if (lonely == 0)
            return null;
        coop.Change(lonely, books, record => record.Company.Add(companion.Account));
        var code = books.Find(lonely)!.GameCode;
        return () => companion.Say(RouterHeader.User, UserPayloadURI.AddBuddy, new AddBuddyMessage { Payload = new() { gameCode = code } });
    }

    /// <summary>On a busy server thousands of befriended bots are awake. Each of them would go through all the others to find out who is a player.</summary>
    private long[] FindPlayers()
    {
        // Connections without a signed-in player have a null Player, which OfType drops.
        if (here is null || settings.Clock.GetElapsedTime(counted) > untilNextCount)
            (here, counted) = ([.. clients.SignedIn.Where(static connection => connection is not CompanionLine).Select(static connection => connection.Player).OfType<long>()], settings.Clock.GetTimestamp());
        return here;
    }

    private bool MayAsk(long player, Books books) => !books.Read<Profile>(player).IsCompanion && coop.IsUnlocked(player, books);
}
