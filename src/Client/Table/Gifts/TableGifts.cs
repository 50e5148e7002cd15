using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

/// <summary>Flies gifts from one player to the other. The last one stays at the picture of the player who got it until the game ends.</summary>
internal sealed class TableGifts(GameBoard board) : BaseComponent, IFurniture
{
    /// <summary>From the middle of a player's picture to the place where his gift lies.</summary>
    private static readonly Vector2 receivedGiftContainer = new(-34, 30);

    private readonly Dictionary<int, GiftHandler> giftsMap = [];
    private string? room;

    protected override void Build() => Inset = 0;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.HideMatchingScreen] = _ => ResetGifts();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        GameManager.I.GiftReceived += NewGift;
    }

    protected override void OnDisable()
    {
        GameManager.Instance?.GiftReceived -= NewGift;
        base.OnDisable();
    }

    void IFurniture.TakePlace(DeskPlan? desk)
    {
        foreach (var (seat, gift) in giftsMap)
            gift.LieAt(PictureOf(seat), receivedGiftContainer);
    }

    private void NewGift(GiftPayload given)
    {
        var gift = ConfigManager.I.GetConfig<GiftConfig>().GetGiftById(given.giftId!);
        if (given.sender is not (0 or 1) || given.receiver is not (0 or 1) || GiftPictures.Find(Stage.Catalog, gift) is not { } picture)
            return;
        // One of the two may still be on his way to the table, and finds it there.
        ResetGifts();
        var present = new GiftHandler(picture);
        Children.Add(present);
        present.Fly(PictureOf(given.sender), PictureOf(given.receiver), receivedGiftContainer, () =>
        {
            giftsMap.GetValueOrDefault(given.receiver)?.Destroy();
            giftsMap[given.receiver] = present;
        });
    }

    /// <summary>The table also comes back after a broken line. Then the gifts still lie there.</summary>
    private void ResetGifts()
    {
        if (room == GameManager.I.gameData?.roomId)
            return;
        room = GameManager.I.gameData?.roomId;
        giftsMap.Clear();
        Children.Clear();
    }

    private Node PictureOf(int seat) => board.GetPlayerHandler(seat).dpContainer;
}
