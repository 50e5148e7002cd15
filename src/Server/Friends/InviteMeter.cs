/*
 * Follows an invitation from sign-in to reward in three steps. Signing in with an inviter's name
 * stores who invited the new account. The end of a game then adds that account to the inviter's
 * list, and a claim pays for the part of the list not yet rewarded. The state lies in two records:
 * Invitation under the new player, InvitedPlayers under the inviter. The sign-in record and the
 * live update carry the same summary of the latter.
 */
using System.Globalization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Platform.Push;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Friends;

/// <summary>Counts the players who came through a friend's invitation, and rewards the friend, once for each step.</summary>
internal sealed class InviteMeter(Clients clients, PushLines push, GameTables tables, RewardPayer rewards, ServerSettings settings) : IFeature, IUserRecordPart, ISignInPart, IGameEndPart
{
    public void AddTo(MessageHandlers handlers) => handlers.OnClaim(RouterHeader.User, UserPayloadURI.ClaimInviteReward, (account, books) =>
        new ClaimInvitometerRewardsAckMessage { PayloadURI = UserPayloadURI.ClaimInviteRewardAck, Payload = Pay(account, books) });

    public void AddTo(UserPayload record, Account account, Books books) => record.referralRewardInfo = Describe(books, account.Id);

    public void OnSignIn(long account, UserGet request, Books books)
    {
        // The inviter's id must be smaller than the newcomer's. That rules out naming oneself, and
        // two players naming each other. A name that fits nobody is passed over silently, and
        // sign-in goes on.
        if (string.IsNullOrEmpty(request.reffererId) || !CanNameInviter(books.Find(account)!, books) || FindInviter(request.reffererId, books) is not { } inviter || inviter.Id >= account)
            return;
        books.Write(account, new Invitation { By = inviter.Id });
        push.Send(inviter.Id, new PayloadObject { type = PushType.FriendJoined, name = books.Read<Profile>(account).Name, senderGameCode = books.Find(account)!.GameCode });
    }

    /// <summary>A new player counts after the first game: accounts that were only opened for the reward do not.</summary>
    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        var inviter = books.Read<Invitation>(game.Account).By;
        // A game that ended at once leaves the player uncounted, so a later one can still count.
        // The look into the list keeps further games from counting the same player again.
        if (inviter == 0 || game.EndedAtOnce || books.Read<InvitedPlayers>(inviter).Came.Contains(game.Account))
            return;
        books.Change<InvitedPlayers>(inviter, invited => invited.Came.Add(game.Account));
        clients.Find(inviter)?.Send(new UpdateInvitometerRewardDataMessage { RouterHeader = RouterHeader.InviteMeter, Payload = Describe(books, inviter) });
    }

    private bool CanNameInviter(Account newcomer, Books books) =>
        (settings.Clock.GetUtcNow() - newcomer.Created).TotalDays < ReferralRewardInfo.DaysToNameReferrer && books.Read<Invitation>(newcomer.Id).By == 0;

    /// <summary>Links name the sender by the account's id, older ones by the game code.</summary>
    private static Account? FindInviter(string name, Books books) =>
        books.FindByGameCode(name) ?? (long.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? books.Find(id) : null);

    /// <summary>
    /// Pays for the stretch from Rewarded to the present count, then moves Rewarded up to it. With
    /// 3 rewarded and 5 come, the steps between 3 and 5 are paid and Rewarded becomes 5, so the
    /// next claim starts there.
    /// </summary>
    private ClaimInvitometerRewardsAck Pay(long account, Books books)
    {
        var invited = books.Read<InvitedPlayers>(account);
        var steps = tables.GetConfig<InvitometerConfig>().GetStepsBetween(invited.Rewarded, invited.Came.Count).ToList();
        invited.Rewarded = invited.Came.Count;
        books.Write(account, invited);
        // The gems of all steps are summed into one reward, but only the first die found is given,
        // even if several steps name one.
        var given = rewards.Pay(books, account,
        [
            new() { type = GameRewardType.Gem, gem = steps.Sum(static step => step.GemDelta) },
            .. steps.SelectMany(static step => step.DiceIds ?? []).Take(1).Select(static id => new GameRewardsInfo { type = GameRewardType.Dice, diceInfo = new() { diceId = id, quantity = 1 } }),
        ]);
        // The answer is built from what the payer returned, not from the steps. Rewards without a
        // die have no id to list and drop out.
        return new() { gemDelta = RewardLists.GetTotalGems(given), diceIDs = [.. given.Select(static reward => reward.diceInfo.diceId).OfType<string>()] };
    }

    private static ReferralRewardInfo Describe(Books books, long account)
    {
        var invited = books.Read<InvitedPlayers>(account);
        return new() { ReferralUserIds = [.. invited.Came.Select(static id => id.ToString(CultureInfo.InvariantCulture))], RewardClaimCount = invited.Rewarded };
    }

    internal sealed class InvitedPlayers : IRecord
    {
        public static string Key => "InvitedPlayers";

        /// <summary>
        /// Account ids, each once. The length of the list is the inviter's progress.
        /// </summary>
        public List<long> Came = [];
        public int Rewarded; // how many of them
    }

    /// <summary>Each player counts for one friend only.</summary>
    internal sealed class Invitation : IRecord
    {
        public static string Key => "Invitation";

        public long By; // an account; 0 for a player who came without an invitation
    }
}
