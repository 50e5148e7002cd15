using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Island;

// What the player asks for. Nothing changes before the server has said so.
public sealed partial class ZedarovOdadirManager
{
    private const double Patience = 5;

    /// <summary>True once the chest's contents wait to be shown.</summary>
    public static Task<bool> ClaimChest(string id, Node asker) => Awaitable.FromGenericCallback<bool>(done => new Request<ZedarovOdadirChestClaimResponse>(
        UserPayloadURI.ClaimZedarovOdadirChest, new IslandMessage<ZedarovOdadirChestClaimRequest> { Payload = new() { ChestId = id } })
    {
        IsMine = answer => answer.ChestId == id,
        IsGood = static answer => answer.ErrorCode == 0,
        Done = _ => done(true),
        Failed = () => done(false),
        MostSeconds = Patience,
        IsRepeated = true,
    }.Send(asker));

    /// <param name="done">Hears how many there are.</param>
    public static void ClaimAmmo(Node asker, Action<int> done, Action failed) => new Request<ZedarovOdadirAmmoGrantResponse>(UserPayloadURI.ClaimZedarovOdadirAmmo, new WireMessage())
    {
        IsGood = static answer => answer.ErrorCode == 0,
        Done = answer => done(answer.AmmoGranted),
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    public static void Revive(Node asker, Action done, Action failed) => new Request<ZedarovOdadirLevelReviveResponse>(UserPayloadURI.ReviveZedarovOdadirLevel, new WireMessage())
    {
        IsGood = static answer => answer.ErrorCode == 0,
        Done = _ => done(),
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    /// <param name="isTimeUp">Then the bag is lost as soon as the server can be told, whether there is a line now or not.</param>
    public static void LoseAll(Node asker, bool isTimeUp, Action done, Action failed) => new Request<ZedarovOdadirLevelFailedResponse>(UserPayloadURI.LoseZedarovOdadirLevel, new WireMessage())
    {
        IsGood = static answer => answer.ErrorCode == 0,
        Done = _ => done(),
        Failed = failed,
        WaitsForLine = isTimeUp,
        IsRepeated = true,
    }.Send(asker);

    /// <summary>The player is not asked: the chests are buried anew.</summary>
    public static Task<BombHitResponse?> LetBombGoOff(Node asker) => Awaitable.FromGenericCallback<BombHitResponse?>(done =>
        LoseAll(asker, isTimeUp: true, () => done(BombHitResponse.BombBlasted), () => done(BombHitResponse.Error)));
}
