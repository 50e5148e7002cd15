/*
 * Sends the player's choices about dice and boards to the server, and applies the answers to the
 * user data. The two halves are apart: the public methods only send, while the handlers that
 * TakeAnswers registers by payload URI change the user. TakeAnswers therefore has to run before
 * any answer can take effect; CollectionContent calls it when it fills the catalog. Equipping and
 * buying dice go out as a Request, which can tell its caller of a failure; boards and the showcase
 * go through PayloadSender.Change and report nothing back to the caller.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>What the player does with his dice and boards. Nothing changes before the server has said so; then events tell the screens.</summary>
public static class CollectionRequests
{
    /// <summary>
    /// The Request only judges the answer for the asker. The new diceID is set by the handler in
    /// TakeAnswers, which looks at the error for itself.
    /// </summary>
    public static void EquipDice(string id, Node? asker = null, Action? failed = null) => new Request<EquipDice>(
        UserPayloadURI.EquipDice, new EquipDiceMessage { Payload = new() { diceID = id } })
    {
        IsGood = static answer => answer.error == 0,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    /// <summary>
    /// The answer comes under BoardActivated, not under the URI of the request, and TakeAnswers
    /// listens there.
    /// </summary>
    public static void EquipBoard(string id) => PayloadSender.Change(UserPayloadURI.ActivateBoard, new ActivateBoardReqMsg { Payload = new() { boardId = id } });

    public static void EquipDefaultBoard() => PayloadSender.Change(UserPayloadURI.ActivateBoard, new ActivateBoardReqMsg { Payload = new() { setDefault = true } });

    /// <param name="gems">The price that the player has seen.</param>
    public static void BuyDice(string id, long gems, Node asker, Action failed) => new Request<OldSeasonDicePurchase>(
        UserPayloadURI.PurchaseOldSeasonDice, new OldSeasonDicePurchaseMessage { Payload = new() { diceId = id, gems = gems } })
    {
        IsGood = static answer => answer.error == 0,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    /// <summary>Others see these dice on the profile from now on.</summary>
    public static void UpdateShowcaseDice(IReadOnlyList<string> dice) =>
        PayloadSender.Change(UserPayloadURI.UpdateDiceShowcase, new DiceShowcaseMessage { Payload = new() { dice = [.. dice] } });

    internal static void TakeAnswers(Catalog catalog)
    {
        OnAnswer<EquipDice>(catalog, UserPayloadURI.EquipDice, static (user, answer) =>
        {
            // Any error but 0 leaves the equipped dice as they were and triggers no event.
            if (answer.error != 0)
                return;
            // A missing id is kept as an empty string, and the event carries what GetDiceID makes
            // of it rather than the raw answer.
            user.diceID = answer.diceID ?? "";
            EventManager.I.TriggerEvent(EventType.DiceEquipped, user.GetDiceID());
        });
        OnAnswer<ActivateBoardReq>(catalog, UserPayloadURI.BoardActivated, static (user, answer) => user.UpdateActiveBoard(answer.boardId));
        OnAnswer<DiceShowcasePayload>(catalog, UserPayloadURI.UpdateDiceShowcase, static (user, answer) =>
        {
            // An answer without a list empties the showcase.
            user.SetShowcaseDice(answer.dice ?? []);
            EventManager.I.TriggerEvent(EventType.DiceShowcaseUpdate);
        });
        OnAnswer<OldSeasonDicePurchase>(catalog, UserPayloadURI.PurchaseOldSeasonDice, static (user, answer) =>
        {
            if (answer.error != 0)
                return;
            // Comes before the event, so that whoever hears it finds the bought dice in the user
            // data.
            TakePurchase(user, answer);
            EventManager.I.TriggerEvent(EventType.OnDiceDataUpdated);
        });
    }

    private static void TakePurchase(UserData user, OldSeasonDicePurchase bought)
    {
        // The answer names only the dice, so the reward is put together here. It goes to the user
        // at once, even if the modal that shows it has to wait for the lobby.
        var dice = new GameRewardsInfo { type = GameRewardType.Dice, diceInfo = new() { diceId = bought.diceId } };
        user.AddGameRewardInfo(dice);
        // The answer may come late, and must not cover a table.
        if (ModalManager.I.IsModalOpenByName(ModalNames.DiceCollectionModal))
            ModalManager.I.OpenRewardsClaimModal(new([dice]));
        else
            WaitlistManager.I.QueueInLobby(WaitlistType.Reward, () => ModalManager.I.OpenRewardsClaimModal(new([dice])));
    }

    /// <summary>The player may have signed out meanwhile.</summary>
    private static void OnAnswer<T>(Catalog catalog, string payloadURI, Action<UserData, T> take) => catalog.UserMessage<T>(payloadURI, answer =>
    {
        // The handlers are registered once for the catalog, so the user is looked up anew for each
        // answer.
        if (UserManager.I.userData is { } user)
            take(user, answer);
    });
}
