using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Vip;

/// <summary>Knows which players are members and for how long, and how often the others may play in the VIP rooms.</summary>
internal sealed class Membership(GameTables tables, Experiments experiments, FeatureLevels levels, Almanac almanac, ServerSettings settings) : ISignInPart, IUserRecordPart, IAfterSignIn, IPlayerCardPart, IBuddyLimit
{
    private const int GuestGames = 3;

    private static readonly TimeSpan timeToNewGuestGames = TimeSpan.FromDays(1);

    private DateTimeOffset Now => settings.Clock.GetUtcNow();

    private VipConfig Table => tables.GetConfig<VipConfig>();

    public void OnSignIn(long account, UserGet request, Books books)
    {
        var record = books.Read<MembershipRecord>(account);
        if (GivenTime.TryRenew(ref record.Ends, ref record.Early, Now, books))
            books.Write(account, record);
    }

    public void AddTo(UserPayload record, Account account, Books books) => record.vipData = GetData(account.Id, books);

    public IEnumerable<WireMessage> GetNews(long account, Books books) =>
        [new VIPGuestDataMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.VipGuestData, Payload = GetGuestData(account, books) }];

    public int GetBuddyLimit(long account, Books books) =>
        IsMember(account, books) ? Table.GetVipPassPackWithID(books.Read<MembershipRecord>(account).Pack).friendsLimit : 0;

    public bool IsInRows => true;

    public void AddTo(PlayerInfo card, long account, Books books)
    {
        if (IsMember(account, books))
        {
            card.vipData = GetData(account, books);
            card.frameID = Table.GetVipPassPackWithID(card.vipData.CurrActivePackID).frame ?? card.frameID;
        }
        if (card.isBot)
            card.frameID ??= VipWeek.FindFrame(card.gameCode);
        if (books.Look<VipWeekRecord>(account).LaurelWeek == almanac.GetPeriod(Cycle.Week).Number)
            card.frameID = VipWeekRecord.Laurel;
    }

    /// <summary>Whether the VIP rooms are open to a player now, be it as a guest.</summary>
    public bool MayPlay(long account, Books books) => IsMember(account, books) || GetGuestData(account, books).GamesAllowed > 0;

    /// <summary>Outside the club, a member has something of it only from the level on that opens the club.</summary>
    public bool IsActive(long account, Books books) => IsMember(account, books) && levels.IsUnlocked(FeatureType.VIP, account, books);

    /// <summary>Before its level the club is closed: a trial or a membership would be spent on nothing. A host may have none at all.</summary>
    public bool IsOpen(long account, Books books) => experiments.IsOn(Experiment.Vip) && levels.IsUnlocked(FeatureType.VIP, account, books);

    public bool IsMember(long account, Books books) => books.Look<MembershipRecord>(account).Ends > Now;

    public VipData GetData(long account, Books books)
    {
        var record = books.Read<MembershipRecord>(account);
        var subscription = Table.vipSubscriptionPacks?.FirstOrDefault()?.pkgId;
        return new VipData
        {
            FreeTrialsClaimed = record.Trials,
            PassExpiryTimeStamp = record.Ends.ToUnixTimeSeconds(),
            CurrActivePackID = record.Pack,
            NextPaidPackID = subscription,
            NextFreePackID = Table.vipFreePassPacks?.FirstOrDefault()?.FreePackID,
            SubscriptionPriceRefPack = subscription,
            VipExpireTime = Math.Max(0, (record.Ends - Now).TotalSeconds),
        };
    }

    /// <summary>For a player who is a member already, the time of the new pack comes on top.</summary>
    public void Grant(long account, string id, VipPassPack pack, Books books) => books.Change<MembershipRecord>(account, record =>
    {
        record.Pack = id;
        GivenTime.Add(pack.Duration, ref record.Ends, ref record.Early, Now, books);
    });

    /// <summary>Every player who is not a member yet can try it once.</summary>
    public bool TryBeginTrial(long account, string id, Books books)
    {
        if (!experiments.IsOn(Experiment.VipFreeTrial) || Table.GetFreePack(id) is not { } pack || !IsOpen(account, books) || IsMember(account, books) || books.Read<MembershipRecord>(account).Trials > 0)
            return false;
        Grant(account, id, pack, books);
        books.Change<MembershipRecord>(account, static record => record.Trials++);
        return true;
    }

    /// <summary>All games are there again a day after the first of them, also if some were left. A wait that is longer than possible comes from a clock that was
    /// ahead.</summary>
    public VIPGuestData GetGuestData(long account, Books books)
    {
        var record = books.Read<MembershipRecord>(account);
        var wait = record.GuestGamesAgain - Now;
        var left = wait > TimeSpan.Zero && wait <= timeToNewGuestGames ? GuestGames - record.GuestGames : GuestGames;
        return new VIPGuestData
        {
            GamesAllowed = left,
            GamesLimit = GuestGames,
            CoolDownDuration = left > 0 ? 0 : wait.TotalSeconds,
        };
    }

    /// <summary>A game in a VIP room has begun. It costs a player who is no member one of the guest games.</summary>
    public void CountGame(long account, Books books)
    {
        if (IsMember(account, books))
            return;
        var left = GetGuestData(account, books).GamesAllowed;
        books.Change<MembershipRecord>(account, record =>
        {
            if (left == GuestGames)
                record.GuestGamesAgain = Now + timeToNewGuestGames;
            record.GuestGames = GuestGames - Math.Max(0, left - 1);
        });
    }
}

internal sealed class MembershipRecord : IRecord
{
    public static string Key => "vip-membership";

    public string? Pack; // the last one
    public DateTimeOffset Ends;
    public TimeSpan Early; // see GivenTime
    public int Trials;
    public int GuestGames; // guest games played
    public DateTimeOffset GuestGamesAgain;
}
