using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <param name="gameMode">Public or private.</param>
/// <param name="fbid">A friend who is challenged, as the social network knows him.</param>
/// <param name="buddyID">The game code of a friend who is challenged.</param>
public sealed class BaseStartModalData(GameMode gameMode, IReadOnlyDictionary<string, List<string>>? extraData, string fbid, string buddyID) : ModalData
{
    /// <summary>How well the two friends get on: the score, and its rank.</summary>
    public const string Synergy = "SNG";

    public GameMode gameMode { get; } = gameMode;
    public IReadOnlyDictionary<string, List<string>>? extraData { get; } = extraData;
    public string fbid { get; } = fbid;
    public string buddyID { get; } = buddyID;
}

/// <summary>Starts a game against somebody else. The player steps through the stakes, and sees what each costs, pays and allows.</summary>
public sealed partial class BetScreenModal : BaseStartModal
{
    private GameConfiguration config = new();
    private List<BetOption> availableBets = [];
    private int selectedBetIndex = -1;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var wanted = (BaseStartModalData)data!;
        config = new()
        {
            gameMode = wanted.gameMode,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            isRemoteGame = true,
            challengedFbID = wanted.fbid,
            challengedGameCode = wanted.buddyID,
        };
        if (wanted.extraData?.GetValueOrDefault(BaseStartModalData.Synergy) is [var score, var rank, ..])
            (config.synergyScore, config.synergyRank) = (score, rank);
        availableBets = config.GetBetConfig().GetBetOptions().FindAll(ArenaCard.IsAllowed);
        ShowMode(config.gameMode == GameMode.Private);
        SetBetValue(UserManager.I.userData is { showIncreasingBetOrder: not 0 } user ? GetMaxUsableBetIndex(user.gold) : 0);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // What was too dear may not be so any more.
        eventsToListen[EventType.ConsumableUpdated] = _ => SetBetValue(selectedBetIndex);
    }

    private int GetMaxUsableBetIndex(long gold) => Math.Max(0, availableBets.FindLastIndex(stake => stake.betAmount <= gold));

    private void SetBetValue(int betIndex)
    {
        selectedBetIndex = betIndex;
        if (availableBets.ElementAtOrDefault(betIndex) is not { } stake)
            return;
        config.roomCost = stake.betAmount;
        ShowStake(stake);
    }

    private void OnPlusBtnClicked()
    {
        SetBetValue(selectedBetIndex + 1);
        FirebaseManager.LogEvent("increase_bet");
    }

    protected override GameConfiguration? TakeChoice() =>
        availableBets.Count > 0 && !ModalManager.I.CanShowNetworkError(checkRouter: true) && GameKind.CanPay(config, "lobby") ? config : null;

    /// <summary>The friend has a room already, for the stake that the player sees here.</summary>
    private void OnClickJoin()
    {
        CloseModal();
        ModalManager.I.OpenModal(ModalNames.JoinRoomModal, new ModalData<long>(config.roomCost));
    }
}
