using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Vip;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(VipDataMessage))]
[JsonSerializable(typeof(VIPGuestDataMessage))]
[JsonSerializable(typeof(VipFreeTrialClaimMessage))]
[JsonSerializable(typeof(VipFreeTrialClaimAckMessage))]
[JsonSerializable(typeof(SeasonPassVIPBoostMessage))]
[JsonSerializable(typeof(CardCollectionVIPBoostMessage))]
[JsonSerializable(typeof(VipBoostAckMessage))]
[JsonSerializable(typeof(VipLeaderboardDataReqMessage))]
[JsonSerializable(typeof(VipLeaderboardDataResMessage))]
[JsonSerializable(typeof(VipLeaderboardEntryMessage))]
[JsonSerializable(typeof(VipLeaderboardResultMarkedMessage))]
[JsonSerializable(typeof(VipRoomsDataMessage))]
[JsonSerializable(typeof(VipRoomCreateMessage))]
[JsonSerializable(typeof(VipRoomLiveMessage))]
[JsonSerializable(typeof(VipRoomDelMessage))]
[JsonSerializable(typeof(VipRoomSpectatorAdditionMessage))]
[JsonSerializable(typeof(VipRoomSpectatorRemoveMessage))]
[JsonSerializable(typeof(VipRoomPipCountUpdateMessage))]
[JsonSerializable(typeof(VipBetViewersMessage))]
[JsonSerializable(typeof(VipNotifRequestMessage))]
[JsonSerializable(typeof(VipNotifCountResponseMessage))]
[JsonSerializable(typeof(CustomVipRoomCreationMessage))]
[JsonSerializable(typeof(VipPassPack))]
[JsonSerializable(typeof(ConfigMessage<VipConfig>))]
[JsonSerializable(typeof(ConfigMessage<VipStoreSectionConfig>))]
internal partial class VipRecords : JsonSerializerContext;
