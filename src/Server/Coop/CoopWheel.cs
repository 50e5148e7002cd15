/*
 * Lets a player spend ammo on the wheel for points on a shared tower, fetch rewards that are due,
 * take the free ammo and record how much progress has been seen. A spin adds to the player's own
 * side, takes and pays what has come due, then copies the new total to the partner's record and
 * tells the partner's client, if connected. Rewards are not paid to the partner there; Claim is
 * the way to fetch them. Spin and Claim both write the record back before they pay.
 */
using System.Globalization;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Coop;

/// <summary>Turns the wheel, and gives each player the rewards of each stage once.</summary>
internal sealed class CoopWheel(CoopEvent coop, AccountStore accounts, Clients clients, GameTables tables, RewardPayer rewards, ServerSettings settings) : IFeature
{
    private readonly Random random = settings.GetRandom();

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnClaim<CoOpEventWheelSpinReq>(RouterHeader.User, UserPayloadURI.CoOpEvenWheelSpinReq, (wish, account, books) =>
            new CoopEventWheelSpinResponseMessage { PayloadURI = UserPayloadURI.CoOpEventWheelSpinResp, Payload = Spin(wish, account, books) });
        handlers.OnClaim<CoOpEventClaimObjectReward>(RouterHeader.User, UserPayloadURI.CoOpEventClaimObjectReward, (wish, account, books) =>
            new CoOpEventClaimObjectRewardResponseMessage { PayloadURI = UserPayloadURI.CoOpEventClaimObjectRewardAck, Payload = Claim(wish, account, books) });
        handlers.OnClaim(RouterHeader.User, UserPayloadURI.CoOpEventClaimFreeAmmo, (account, books) =>
            new CoOpEventFreeAmmoClaimMessage { PayloadURI = UserPayloadURI.CoOpEventClaimFreeAmmoAck, Payload = TakeFreeAmmo(account, books) });
        handlers.On<CoOpEventUpdateLastViewProgressPoint>(RouterHeader.User, UserPayloadURI.CoOpEventUpdateLastViewProgresPoint, (connection, seen) =>
            accounts.Change(books => coop.Change(connection.Account, books, record =>
            {
                // What was seen never goes back and never runs ahead of the real points. With Seen
                // 40 and Points 60, a report of 100 gives 60 and one of 20 leaves 40. The inner
                // Max keeps the upper bound from falling below the lower one, for which Clamp
                // would throw.
                if (record.Find(seen.ObjectiveID) is { } tower)
                    tower.Seen = Math.Clamp(seen.ProgressPoint, tower.Seen, Math.Max(tower.Seen, tower.Points));
            })));
    }

    private CoopEventWheelSpinResponse Spin(CoOpEventWheelSpinReq wish, long account, Books books)
    {
        var record = coop.Open(account, books);
        var slots = tables.GetConfig<SlotWheelProgressPointsConfig>();
        // All conditions are checked before anything changes, so a refused spin costs no ammo. A
        // multiplier without a cost in the table is refused like a tower that is unknown or
        // complete.
        if (record.Find(wish.objectiveID) is not { } tower || coop.IsComplete(tower) || !coop.RunsForSome(record) || slots.slotProgressPoints is not { Count: > 0 } worth
            || tables.GetConfig<CoOpEventAmmoCostMultiplierConfig>().FindCost(wish.Multiplier) is not { } cost || record.Ammo < cost)
            return new() { ObjectiveID = wish.objectiveID, StageWiseRewardClaims = [], Error = RequestError.Refused };

        // The draw is among the slots, each equally likely, whatever points it is worth.
        var slot = worth.Keys.ElementAt(random.Next(worth.Count));
        // The last spin is cut to what the tower still needs: a slot worth 10 at multiplier 3
        // gives 30, but only 25 if 25 are missing. The ammo cost stays whole.
        var points = Math.Min(worth[slot] * wish.Multiplier, coop.Stages.PointsToComplete - tower.Points);
        record.Ammo -= cost;
        record.AmmoUsed += cost;
        tower.Own += points;
        tower.Seen = tower.Points;
        // This has to follow the addition of the points, so that stages reached by this very spin
        // are counted.
        var (stages, all) = (coop.TakeStages(tower), coop.TakeGrandRewards(record));
        books.Write(account, record);
        // The client is shown what the payer returns, not the rewards as they were taken from the
        // stages.
        stages = stages.ToDictionary(static stage => stage.Key, stage => rewards.Pay(books, account, stage.Value));
        all = all is null ? null : rewards.Pay(books, account, all);
        AddForPartner(tower, points, account, books);
        return new()
        {
            ObjectiveID = tower.Id,
            StageWiseRewardClaims = stages,
            EventRewardClaims = all,
            SlotID = slot.ToString(CultureInfo.InvariantCulture),
            AmmoDelta = -cost,
            ProgressPointsDelta = points,
        };
    }

    /// <summary>The partner gets the rewards after having seen it.</summary>
    private void AddForPartner(Tower tower, int points, long account, Books books)
    {
        // The whole total is set, not the difference added, so the partner's copy agrees with the
        // player's own side even if an earlier update was missed. The message below carries only
        // this spin's points.
        coop.Change(tower.Partner, books, record => record.Find(tower.Id)?.Partners = tower.Own);
        clients.Find(tower.Partner)?.Send(RouterHeader.User, UserPayloadURI.CoOpEventObjectiveProgressUpdate, new CoOpObjectiveProgressUpdateMessage
        {
            Payload = new() { ObjectiveID = tower.Id, ProgressPointsDelta = points, ContributorGameCode = books.Find(account)!.GameCode },
        });
    }

    private CoOpEventClaimObjectRewardResponse Claim(CoOpEventClaimObjectReward wish, long account, Books books)
    {
        var record = coop.Open(account, books);
        var answer = new CoOpEventClaimObjectRewardResponse { ObjectiveID = wish.ObjectiveID, StageRewardClaims = [], EventRewardClaims = [] };
        // An unknown tower or an event that is not live gives empty lists, without an error.
        if (record.Find(wish.ObjectiveID) is not { } tower || !coop.IsLive(record))
            return answer;
        var (stages, all) = (coop.TakeStages(tower), coop.TakeGrandRewards(record));
        books.Write(account, record);
        answer.StageRewardClaims = rewards.Pay(books, account, stages.SelectMany(static stage => stage.Value));
        answer.EventRewardClaims = rewards.Pay(books, account, all ?? []);
        return answer;
    }

    private CoOpEventFreeAmmoClaim TakeFreeAmmo(long account, Books books)
    {
        var record = coop.Open(account, books);
        // The flag lasts as long as the record of this event. Follow does not carry it over to the
        // next one.
        if (record.HasFreeAmmo || !coop.RunsForSome(record) || !coop.IsUnlocked(account, books))
            return new() { Error = RequestError.Refused };
        record.HasFreeAmmo = true;
        record.Ammo += coop.FreeAmmo;
        books.Write(account, record);
        return new() { FreeAmmoDelta = coop.FreeAmmo };
    }
}
