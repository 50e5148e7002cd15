using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>Gives the rewards of the milestones that a player has reached, once each, however many trophies he has lost again.</summary>
internal sealed class TrophyRoadRewards(AccountStore accounts, TrophyRoad road, RewardPayer rewards) : IFeature, IUserRecordPart
{
    private const int Refused = 1;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.UpdateViewedTrophies, View);
        handlers.On<ClaimTrophyRoadMilestoneRequest>(RouterHeader.User, UserPayloadURI.ClaimTrophyRoadMilestone, (connection, claim) =>
            connection.Send(new ClaimTrophyRoadMilestoneResponseMessage
            {
                RouterHeader = RouterHeader.User,
                PayloadURI = UserPayloadURI.ClaimTrophyRoadMilestone,
                Payload = accounts.Change(books => Take(books, connection.Account, claim.MilestoneNumber)),
            }));
        handlers.On<ClaimAllPendingTrophyRoadMilestones>(RouterHeader.User, UserPayloadURI.ClaimAllPendingTrophyRoadMilestones, (connection, _) =>
            connection.Send(new ClaimAllPendingTrophyRoadMilestonesMessage
            {
                RouterHeader = RouterHeader.User,
                PayloadURI = UserPayloadURI.ClaimAllPendingTrophyRoadMilestones,
                Payload = accounts.Change(books => TakeAll(books, connection.Account)),
            }));
    }

    /// <summary>The purse that goes with this record holds it all already.</summary>
    public void AddTo(UserPayload record, Account account, Books books) => books.Write(account.Id, new TrophyRoadAnswers());

    /// <summary>The player has seen the trophies that were won so far.</summary>
    private void View(Connection connection) => accounts.Change(books => books.Change<Profile>(connection.Account, static profile =>
        (profile.Trophies.LastViewedTrophies, profile.Trophies.MaxViewedTrophies) = (profile.Trophies.Trophy, profile.Trophies.MaxTrophyReached)));

    private ClaimTrophyRoadMilestoneResponse Take(Books books, long account, int milestone)
    {
        var answers = books.Read<TrophyRoadAnswers>(account);
        if (answers.Single is { } last && last.MilestoneNumber == milestone)
            return last;
        if (!GetWaiting(books, account).Any(waiting => waiting.milestoneID == milestone))
            return new() { MilestoneNumber = milestone, Error = Refused };
        answers.Single = new() { MilestoneNumber = milestone, ClaimedRewards = Give(books, account, [road.Table.GetTrophyRoadMilestoneData(milestone)]) };
        books.Write(account, answers);
        return answers.Single;
    }

    private ClaimAllPendingTrophyRoadMilestones TakeAll(Books books, long account)
    {
        var answers = books.Read<TrophyRoadAnswers>(account);
        var waiting = GetWaiting(books, account);
        if (waiting.Length == 0)
            return answers.All ?? new() { Error = Refused };
        answers.All = new() { MilestonesClaimed = [.. waiting.Select(static milestone => milestone.milestoneID)], ClaimedRewards = Give(books, account, waiting) };
        books.Write(account, answers);
        return answers.All;
    }

    private TrophyRoadMilestoneData[] GetWaiting(Books books, long account)
    {
        var trophies = books.Read<Profile>(account).Trophies;
        return [.. road.Table.Road.Where(milestone => milestone.targetTrophies <= trophies.MaxTrophyReached && trophies.ClaimedMilestones?.GetValueOrDefault(milestone.milestoneID) != true)];
    }

    private List<GameRewardsInfo> Give(Books books, long account, TrophyRoadMilestoneData[] milestones)
    {
        books.Change<Profile>(account, profile =>
        {
            foreach (var milestone in milestones)
                (profile.Trophies.ClaimedMilestones ??= [])[milestone.milestoneID] = true;
        });
        var given = milestones.SelectMany(static milestone => milestone.rewards ?? []).ToList();
        rewards.Pay(books, account, given);
        return given;
    }
}

/// <summary>The last answers since the player's record was sent: one that was lost with the line is given again.</summary>
internal sealed class TrophyRoadAnswers : IRecord
{
    public static string Key => "trophy-road-answers";

    public ClaimTrophyRoadMilestoneResponse? Single;
    public ClaimAllPendingTrophyRoadMilestones? All;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(TrophyRoadAnswers))]
internal sealed partial class TrophyRoadAnswersJson : JsonSerializerContext;
