/*
 * Gives the shared ammo pass code the names, table and rhythm of ReroZurer, and carries its state
 * into the user record and testers' wishes. The small classes at the end bind the generic handlers
 * for grants, rewards, rolls and shop to this pass and its message types.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Passes;

/// <summary>The first ammo pass, by its names.</summary>
internal sealed class ReroZurer(GameTables tables, Almanac almanac, FeatureLevels levels) : AmmoPass(almanac, levels), IUserRecordPart, ITesterPart
{
    /// <summary>
    /// Its number is the key under which the books keep this pass, so another number would no
    /// longer find the saved records.
    /// </summary>
    public override AmmoType Ammo => AmmoType.ReroZurer;
    public override FeatureType Feature => FeatureType.RERO_ZURER;
    /// <summary>
    /// PassSale finds the royal pass by this section of the store.
    /// </summary>
    public override StoreType Section => StoreType.ReroZurer;
    public override PassAddresses Addresses => PassAddresses.ReroZurer;
    public override IPassConfig Table => tables.GetConfig<ReroZurerConfig>();

    /// <summary>
    /// A round comes every 7 + 1 = 8 days; on the eighth, rolls won are saved for the next round.
    /// </summary>
    protected override Cycle Cycle { get; } = new(Runs: TimeSpan.FromDays(7), Rests: TimeSpan.FromDays(1));

    public override Dictionary<int, int>? GetPayout(BetOption stake) => stake.reroZurerPayout;

    public override void TellOfRoyalPass(CompletePurchaseAck receipt, int eventID) => receipt.royalPassForEventID = eventID;

    public void AddTo(UserPayload record, Account account, Books books) => record.reroZurerData = Describe<ReroZurerData>(books, account.Id);

    /// <summary>
    /// Set returns the wish as it came, so a value below 0 changes nothing and is echoed below 0.
    /// </summary>
    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books) =>
        (news.reroZurerPoints, news.reroZurerDiceRolls) = Set(books, account, wish.reroZurerPoints, wish.reroZurerDiceRolls);
}

internal sealed class ReroZurerGrants(ReroZurer pass, Membership members) : PassGrants<TumblerDiceClaim>(pass, members);

/// <summary>
/// The grants go in as the offer whose news follows the pass data.
/// </summary>
internal sealed class ReroZurerRewards(ReroZurer pass, ReroZurerGrants grants, AccountStore accounts, RewardPayer rewards)
    : PassRewards<ReroZurerData, ReroZurerRewardsClaimResponse>(pass, grants, accounts, rewards);

internal sealed class ReroZurerRolls(ReroZurer pass, ServerSettings settings) : PassRolls<TumblerDiceRoll, TumblerDiceRollData>(pass, settings);

internal sealed class ReroZurerShop(ReroZurer pass) : PassShop<TumblerDicePurchaseResponse>(pass);
