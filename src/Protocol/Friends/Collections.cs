using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends
{
    /// <summary>The dice that the player throws from now on.</summary>
    public class EquipDice
    {
        [JsonPropertyName("DI")] public string? diceID;
        [JsonPropertyName("E")] public int error; // not 0: the player does not have them
    }

    public class EquipDiceMessage : WireMessage<EquipDice>;

    /// <summary>The board that lies on the table from now on. The answer names it, too, and none for the plain one.</summary>
    public class ActivateBoardReq
    {
        [JsonPropertyName("BI")] public string? boardId;
        [JsonPropertyName("SD")] public bool setDefault; // back to the plain board
    }

    public class ActivateBoardReqMsg : WireMessage<ActivateBoardReq>;

    /// <summary>Dice of a season that is over, for gems.</summary>
    public class OldSeasonDicePurchase
    {
        [JsonPropertyName("DID")] public string? diceId;
        [JsonPropertyName("E")] public int error; // above 0: nothing was bought
        [JsonPropertyName("G")] public long gems; // the price
    }

    public class OldSeasonDicePurchaseMessage : WireMessage<OldSeasonDicePurchase>;

    /// <summary>The dice that others see on the player's profile.</summary>
    public class DiceShowcasePayload
    {
        [JsonPropertyName("DI")] public List<string>? dice; // three places, an empty text for an empty one
        [JsonPropertyName("ER")] public int error;
    }

    public class DiceShowcaseMessage : WireMessage<DiceShowcasePayload>;

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(EquipDiceMessage))]
    [JsonSerializable(typeof(ActivateBoardReqMsg))]
    [JsonSerializable(typeof(OldSeasonDicePurchaseMessage))]
    [JsonSerializable(typeof(DiceShowcaseMessage))]
    [JsonSerializable(typeof(ConfigMessage<DiceConfig>))]
    [JsonSerializable(typeof(ConfigMessage<BoardSkinConfig>))]
    internal partial class CollectionRecords : JsonSerializerContext;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EquipDiceMessage>, FromServer<EquipDiceMessage>] public const string EquipDice = "EQD";
        [FromClient<ActivateBoardReqMsg>] public const string ActivateBoard = "ABRD";
        [FromServer<ActivateBoardReqMsg>] public const string BoardActivated = "ABRDA";
        [FromClient<OldSeasonDicePurchaseMessage>, FromServer<OldSeasonDicePurchaseMessage>] public const string PurchaseOldSeasonDice = "POSD";
        [FromClient<DiceShowcaseMessage>, FromServer<DiceShowcaseMessage>] public const string UpdateDiceShowcase = "UDS";
    }
}
