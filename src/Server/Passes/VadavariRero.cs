/*
 * Fills in what sets VadavariRero apart from the other ammo pass: its enum values, addresses,
 * table, payout, cycle and fields in messages. The rules for rounds, tiers and claims stay in the
 * shared base classes, which the declarations at the end close over this pass's own message types.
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

/// <summary>The second ammo pass, by its names.</summary>
internal sealed class VadavariRero(GameTables tables, Almanac almanac, FeatureLevels levels) : AmmoPass(almanac, levels), IUserRecordPart, ITesterPart
{
    /// <summary>
    /// Keeps this pass's record and its ammo in a game apart from the other's, so the two numbers
    /// must differ.
    /// </summary>
    public override AmmoType Ammo => AmmoType.VadavariRero;
    public override FeatureType Feature => FeatureType.VadavariRero;
    public override StoreType Section => StoreType.VadavariRero;
    public override PassAddresses Addresses => PassAddresses.VadavariRero;
    /// <summary>
    /// Asked of the tables at each use instead of being held here.
    /// </summary>
    public override IPassConfig Table => tables.GetConfig<VadavariReroConfig>();

    /// <summary>
    /// With 5 days of play and 1 of rest a round takes 6 days, so its rounds drift against those of
    /// the pass that takes 8.
    /// </summary>
    protected override Cycle Cycle { get; } = new(Runs: TimeSpan.FromDays(5), Rests: TimeSpan.FromDays(1));

    public override Dictionary<int, int>? GetPayout(BetOption stake) => stake.vadavariReroPayout;

    /// <summary>
    /// The receipt has a field of its own for each pass; this one must not touch
    /// royalPassForEventID.
    /// </summary>
    public override void TellOfRoyalPass(CompletePurchaseAck receipt, int eventID) => receipt.vadavariReroForEventID = eventID;

    public void AddTo(UserPayload record, Account account, Books books) => record.VadavariReroData = Describe<VadavariReroData>(books, account.Id);

    /// <summary>
    /// Points and rolls are set separately: a wish of 100 points and -1 rolls changes the points
    /// only.
    /// </summary>
    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books) =>
        (news.vadavariReroPoints, news.vadavariReroDiceRolls) = Set(books, account, wish.vadavariReroPoints, wish.vadavariReroDiceRolls);
}

internal sealed class VadavariReroGrants(VadavariRero pass, Membership members) : PassGrants<PropellerClaim>(pass, members);

/// <summary>
/// Needs the grants of the same pass, or players would be offered the other's rolls.
/// </summary>
internal sealed class VadavariReroRewards(VadavariRero pass, VadavariReroGrants grants, AccountStore accounts, RewardPayer rewards)
    : PassRewards<VadavariReroData, VadavariReroRewardsClaimResponse>(pass, grants, accounts, rewards);

internal sealed class VadavariReroRolls(VadavariRero pass, ServerSettings settings) : PassRolls<PropellerRoll, PropellerRollData>(pass, settings);

internal sealed class VadavariReroShop(VadavariRero pass) : PassShop<PropellerPurchaseResponse>(pass);
