using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Protocol.Wire;

/// <summary>The routers that a message can be addressed to. A header that carries one kind of message, whatever the payload URI,
/// has it beside its name; the messages of the others stand beside their payload URIs.</summary>
public static class RouterHeader
{
    [FromClient<RouterJoinMessage>] public const string Join = "jo";
    [FromServer<WireMessage>] public const string JoinAck = "ja";
    [FromServer<WireMessage>] public const string Heartbeat = "hb";
    [FromClient<WireMessage>] public const string HeartbeatAck = "ha";
    [FromServer<WireMessage>] public const string ConnectionRefused = "cr";
    [FromServer<AnnouncementDataMessage>, FromClient<AnnouncementDataMessage>] public const string Announcement = "AN";
    public const string User = "us";
    public const string Status = "st";
    [FromServer<InviteMessage>] public const string Invite = "iv";
    public const string Chat = "ch";
    [FromServer<UpdateInvitometerRewardDataMessage>] public const string InviteMeter = "uir";
    [FromServer<ReceiveRezezErerMessage>] public const string SendRezezErer = "sld";
    public const string Game = "ga";
    public const string VipGame = "VIPG";
    public const string VipUpdates = "VIP";
}
