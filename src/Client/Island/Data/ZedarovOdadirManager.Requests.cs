using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Island;

// What the player asks for. Nothing changes before the server has said so.
public sealed partial class ZedarovOdadirManager
{
    private const double Patience = 5;

    /// <summary>A tester plays an event that the server does not know. What it tells of its own is not heard before the next sign-in.</summary>
    public bool UseMockData { get; private set; }

    public void BeginMockEvent()
    {
        UseMockData = false;
        Take(ZedarovOdadirMockData.GetMockInternalData());
        UseMockData = !isStale; // with an answer on its way the server's event goes on
    }

    /// <summary>True once the chest's contents wait to be shown.</summary>
    public static Task<bool> ClaimChest(string id, Node asker) => Awaitable.FromGenericCallback<bool>(done => Send(asker, new Request<ZedarovOdadirChestClaimResponse>(
        UserPayloadURI.ClaimZedarovOdadirChest, new IslandMessage<ZedarovOdadirChestClaimRequest> { Payload = new() { ChestId = id } })
    {
        IsMine = answer => answer.ChestId == id,
        IsGood = static answer => answer.ErrorCode == 0,
        Done = _ => done(true),
        Failed = () => done(false),
        MostSeconds = Patience,
        IsRepeated = true,
    }, _ => ZedarovOdadirMockData.GetBombResponse(id)));

    /// <param name="done">Hears how many there are.</param>
    public static void ClaimAmmo(Node asker, Action<int> done, Action failed) => Send(asker, new Request<ZedarovOdadirAmmoGrantResponse>(UserPayloadURI.ClaimZedarovOdadirAmmo, new WireMessage())
    {
        IsGood = static answer => answer.ErrorCode == 0,
        Done = answer => done(answer.AmmoGranted),
        Failed = failed,
        IsRepeated = true,
    }, static island => ZedarovOdadirMockData.GetAmmoResponse(island.CurrAmmo));

    public static void Revive(Node asker, Action done, Action failed) => Send(asker, new Request<ZedarovOdadirLevelReviveResponse>(UserPayloadURI.ReviveZedarovOdadirLevel, new WireMessage())
    {
        IsGood = static answer => answer.ErrorCode == 0,
        Done = _ => done(),
        Failed = failed,
        IsRepeated = true,
    }, static _ => new());

    /// <param name="isTimeUp">Then the bag is lost as soon as the server can be told, whether there is a line now or not.</param>
    public static void LoseAll(Node asker, bool isTimeUp, Action done, Action failed) => Send(asker, new Request<ZedarovOdadirLevelFailedResponse>(UserPayloadURI.LoseZedarovOdadirLevel, new WireMessage())
    {
        IsGood = static answer => answer.ErrorCode == 0,
        Done = _ => done(),
        Failed = failed,
        WaitsForLine = isTimeUp,
        IsRepeated = true,
    }, static _ => ZedarovOdadirMockData.GetLevelFailedResponse());

    /// <summary>The player is not asked: the chests are buried anew.</summary>
    public static Task<BombHitResponse?> LetBombGoOff(Node asker) => Awaitable.FromGenericCallback<BombHitResponse?>(done =>
        LoseAll(asker, isTimeUp: true, () => done(BombHitResponse.BombBlasted), () => done(BombHitResponse.Error)));

    /// <summary>An answer of its own goes the way of the server's.</summary>
    private static void Send<TAnswer>(Node asker, Request<TAnswer> request, Func<ZedarovOdadirManager, TAnswer> mock)
    {
        if (Own is not { UseMockData: true } island)
        {
            request.Send(asker);
            return;
        }
        var answer = mock(island);
        UserManager.I.OnMessage(new IslandMessage<TAnswer> { PayloadURI = request.AnswerURI, Payload = answer });
        request.Done?.Invoke(answer);
    }
}
