/*
 * Ties the message codes of Fortune Island to the payload types that travel under them, split by
 * who sends them. The constants join the shared partial classes UserPayloadURI and ConfigURI. Each
 * IslandMessage closed here also has its own JsonSerializable line in IslandRecords, so a new
 * payload type belongs in both places.
 */
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EmptyRequest>, FromServer<IslandMessage<ZedarovOdadirData>>] public const string ZedarovOdadirData = "GFID";
        [FromClient<IslandMessage<ZedarovOdadirChestClaimRequest>>, FromServer<IslandMessage<ZedarovOdadirChestClaimResponse>>] public const string ClaimZedarovOdadirChest = "FICC";
        /// <summary>
        /// The request is a bare envelope that names no price or amount; the answer carries the
        /// ammo granted, the final count and the next offer.
        /// </summary>
        [FromClient<WireMessage>, FromServer<IslandMessage<ZedarovOdadirAmmoGrantResponse>>] public const string ClaimZedarovOdadirAmmo = "FIAP";
        [FromClient<WireMessage>, FromServer<IslandMessage<ZedarovOdadirLevelReviveResponse>>] public const string ReviveZedarovOdadirLevel = "FIRR";
        [FromClient<WireMessage>, FromServer<IslandMessage<ZedarovOdadirLevelFailedResponse>>] public const string LoseZedarovOdadirLevel = "FINRR";
        /// <summary>
        /// Declared for the server alone, so it answers no request under this code.
        /// </summary>
        [FromServer<IslandMessage<ZedarovOdadirVIPBoost>>] public const string VipZedarovOdadirBoost = "VFIB";
    }
}

namespace Ruzizezare.Protocol.Island
{
    /// <summary>Whatever is said of Fortune Island.</summary>
    public sealed class IslandMessage<T> : WireMessage<T>;
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<ZedarovOdadirConfig>>] public const string ZedarovOdadirConfig = "FIC";
    }
}
