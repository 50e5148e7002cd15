/*
 * Names the codes by which a client follows the VIP rooms. The class is routed on VipUpdates, but
 * each client entry sets On to VipGame, so requests leave on VIPG while answers and news arrive on
 * VIP. GVD and SVU both bring the whole VipRoomsData, and the server's room codes below then
 * report single changes to it.
 */
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Vip;

/// <summary>What goes on in the VIP rooms: a player who looks at their lists asks on one router and is told on the other.</summary>
[RoutedOn(RouterHeader.VipUpdates)]
public static class VipPayloadURI
{
    /// <summary>
    /// Unlike the subscription, this sends an EmptyRequest, so a payload is written even though it
    /// holds nothing.
    /// </summary>
    [FromClient<EmptyRequest>(On = RouterHeader.VipGame), FromServer<VipRoomsDataMessage>] public const string GetVipRoomsData = "GVD";
    [FromClient<WireMessage>(On = RouterHeader.VipGame), FromServer<VipRoomsDataMessage>] public const string SubscribeToVipUpdates = "SVU";
    [FromClient<WireMessage>(On = RouterHeader.VipGame)] public const string UnSubscribeToVipUpdates = "UVU";
    [FromServer<VipRoomCreateMessage>] public const string VipRoomCreate = "VRC";
    [FromServer<VipRoomLiveMessage>] public const string VipRoomLive = "VRL";
    [FromServer<VipRoomDelMessage>] public const string VipRoomDel = "VRD";
    [FromServer<VipRoomSpectatorAdditionMessage>] public const string VipRoomSpectatorAddition = "VRSA";
    [FromServer<VipRoomSpectatorRemoveMessage>] public const string VipRoomSpectatorRemove = "VRSR";
    [FromServer<VipRoomPipCountUpdateMessage>] public const string VipRoomPipCountUpdate = "VRPC";
    [FromServer<VipBetViewersMessage>] public const string VipBetViewersCountUpdate = "VBCU";
    /// <summary>
    /// The answer comes under a code of its own, VNCR, not under this one.
    /// </summary>
    [FromClient<VipNotifRequestMessage>(On = RouterHeader.VipGame)] public const string VipNotifRequest = "VNR";
    [FromClient<CustomVipRoomCreationMessage>(On = RouterHeader.VipGame)] public const string CustomVipRoomCreation = "CVRC";
    [FromServer<VipNotifCountResponseMessage>] public const string VipNotifCountResponse = "VNCR";
}
