/*
 * Sets the rules for public VIP games outside tournaments: who may play, the waiting times, and
 * how a bot looks. DescribeBot reserves a name in SeatedBots before the bot sits down. The room
 * events then bring those names into line with the seats, and closing a room frees them.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Vip;

/// <summary>A game in a VIP room. The player who opens one is its host: all visitors see the host wait, and may play or watch.</summary>
internal sealed class VipGame(Membership membership) : GameKind
{
    private const float TimeToFindChallenger = 60;
    private const int TriesForNewFace = 20;

    private readonly SeatedBots seatedBots = new();

    public override bool HasAdverts => true;

    public override bool IsInPublic => true;

    public override string Header => RouterHeader.VipGame;

    public override bool Includes(GameTerms terms) => terms is { Mode: GameMode.Public, Suite: SuiteType.Vip, IsTournament: false };

    public override JoinError GetRefusal(GameTerms terms, long account, Books books) => membership.MayPlay(account, books) ? JoinError.None : JoinError.MembersOnly;

    public override (double Shortest, double Longest)? GetTimeToBot(GameTerms terms) => (5, 20);

    public override double GetIntroduction(GameTerms terms) => 3;

    public override float GetTimeToAccept(GameTerms terms) => TimeToFindChallenger;

    /// <summary>A host in the VIP rooms is a member, and is shown as one.</summary>
    public override PlayerInfo DescribeBot(Room room, PlayerInfo peer, IConfigSource tables, Random random)
    {
        var card = base.DescribeBot(room, peer, tables, random);
        // TrySeat reserves the name as it checks it, so two rooms cannot both take it in between.
        // After 20 taken names the next face drawn is used unchecked, so that the search ends even
        // when names run short.
        for (var i = 0; i < TriesForNewFace && !seatedBots.TrySeat(card.name!, room); i++)
            card = base.DescribeBot(room, peer, tables, random);
        // The bot wears the frame and shows the ID and duration of the first pack. Without packs
        // it has neither frame nor pack ID, and its time is 0.
        var pass = tables.GetConfig<VipConfig>().AllPacks.FirstOrDefault();
        card.frameID = card.playerStats!.frameID = pass?.frame;
        card.vipData = card.playerStats.vipData = new VipData { CurrActivePackID = pass?.pkgId, VipExpireTime = pass?.Duration.TotalSeconds ?? 0 };
        return card;
    }

    /// <summary>
    /// Replaces the names held for the room with those of the bots seated now, which also frees the
    /// name of a bot that left.
    /// </summary>
    public override void OnSeatsChanged(Room room) => seatedBots.Follow(room);

    /// <summary>
    /// The reserved names live in memory only, so a restored room has to enter its bots again.
    /// </summary>
    public override void OnRestored(Room room) => seatedBots.Follow(room);

    public override void OnClosed(Room room) => seatedBots.Forget(room);
}
