/*
 * Offers the gifts of the config as priced cards and sends the chosen one to the player whose seat
 * index comes with the modal data. Initialize stores that index and fills the grid, and each card
 * carries its own gift to OpenGift. There the balance is checked, the modal closed, the gift sent
 * and then paid for, so nothing is paid for a gift that was not sent. The two balances are read
 * from the user data at opening and again with each ConsumableUpdated event.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Table;

/// <summary>Everything that can be given to a player of the game, for gold or gems. It is opened with his seat.</summary>
public sealed class GiftModal : BaseModal
{
    private readonly Counter goldText = new("coin") { Width = 160 }, gemsText = new("gem") { Width = 140 };
    private readonly Grid giftCardHolder = new() { Columns = 4, Gap = 12, CellHeight = 148 };
    private int targetIndex;

    /// <summary>
    /// The data must be a ModalData of int, the receiver's seat; anything else fails at the cast.
    /// </summary>
    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        targetIndex = ((ModalData<int>)data!).value;
        UpdateGoldAndGem();
        // Without this, a second opening of the same modal would append the cards again. A config
        // without gifts leaves the grid empty, and a gift without a picture gets no card.
        giftCardHolder.Children.Clear();
        foreach (var (id, gift) in (ConfigManager.I.GetConfig<GiftConfig>().gifts ?? []).OrderBy(static entry => entry.Value.order))
            if (GiftPictures.Find(Stage.Catalog, gift) is { } picture)
                giftCardHolder.Children.Add(new GiftCard(gift, picture, () => OpenGift(id, gift)));
    }

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children =
        {
            new Locale("SEND_GIFT") { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center },
            new Row { Gap = 28, Justify = Align.Center, Padding = (0, 4), Children = { goldText, gemsText } },
            giftCardHolder,
        },
    });

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ConsumableUpdated] = _ => UpdateGoldAndGem();
    }

    /// <summary>
    /// Without user data both texts stay as they were.
    /// </summary>
    private void UpdateGoldAndGem()
    {
        if (UserManager.I.userData is not { } user)
            return;
        goldText.Text = NumberFormatter.ToSimpleK(user.GetSeen(GameCurrencyType.Gold));
        gemsText.Text = NumberFormatter.ToSimpleK(user.GetSeen(GameCurrencyType.Gem));
    }

    /// <summary>
    /// A cost type other than gems is checked against gold. A balance equal to the price is enough:
    /// 500 gold for a gift of 500 passes, as only less is refused.
    /// </summary>
    private void OpenGift(string id, Gift gift)
    {
        if (UserManager.I.userData is not { } user || GameBoard.TellIfCutOff())
            return;
        var costsGems = gift.costType == GameCurrencyType.Gem;
        if (costsGems ? !user.IsGemSufficient(gift.cost) : user.gold < gift.cost)
        {
            TellShortage(user, gift);
            return;
        }
        // Closed before the state is looked at, so the modal also goes away when the game is over.
        // In that case the gift is neither sent nor paid for.
        ModalManager.I.CloseModal(this);
        // The game has ended while the player was choosing.
        if (GameManager.I.gameState == GameState.Over)
            return;
        SendGift(id);
        user.Pay(gift);
    }

    /// <summary>
    /// Lacking gold only brings a message. For gems the popup gets the missing amount, so a gift of
    /// 50 with 30 in hand passes on 20; with the popup switched off, the gem store opens instead.
    /// </summary>
    private static void TellShortage(UserData user, Gift gift)
    {
        if (gift.costType != GameCurrencyType.Gem)
            ModalManager.I.OpenFloatMessage("NOT_ENOUGH_GOLD");
        else if (UserManager.I.isLowGemPoupEnabled)
            ModalManager.I.OpenLowGemSlidingPopup(gift.cost - user.gems, "in_game");
        else
            ModalManager.I.OpenStoreModal(StoreType.Gem, StoreSource.InGameGemInGiftModal);
    }

    /// <summary>
    /// Needs the game data, which gives the sender's own seat. One payload serves both the message
    /// to the server and the local call.
    /// </summary>
    private void SendGift(string id)
    {
        var manager = GameManager.I;
        var gift = new GiftPayload { receiver = targetIndex, sender = manager.gameData!.selfIndex, giftId = id };
        manager.SendMessageToRouter(new GiftMessage { Payload = gift }, GamePayloadURI.GiftMessage);
        // The server tells only the other player.
        manager.Gift(gift);
        GamePrefs.SetBool(Prefs.SentFirstGift, true);
    }
}

/// <summary>A gift with its price.</summary>
internal sealed class GiftCard : Pressable
{
    private const float PictureSize = 88;

    /// <summary>
    /// Any cost type but gems shows a coin, in line with the check in OpenGift.
    /// </summary>
    public GiftCard(Gift gift, string picture, Action clicked)
    {
        Name = gift.name;
        CatchesPointer = true;
        Clicked += clicked;
        Children.Add(new Column
        {
            Inset = 0,
            Justify = Align.Center,
            Gap = 6,
            Children =
            {
                new Sprite(picture) { Size = new Vector2(PictureSize) },
                new Row
                {
                    Gap = 5,
                    Children =
                    {
                        new Sprite(gift.costType == GameCurrencyType.Gem ? "gem" : "coin") { Size = new Vector2(24) },
                        new Label(NumberFormatter.ToSimpleK(gift.cost)) { Style = Styles.Label with { Weight = 800, Color = Palette.Brass300 } },
                    },
                },
            },
        });
        // The surface is set only in Refresh, so a new card needs this call to have one before the
        // pointer first touches it.
        Refresh();
    }

    protected override void Refresh()
    {
        Surface = new PanelSurface(18) { Lit = IsHovered || IsFocused };
        Scale = new Vector2(IsPressed ? .96f : 1);
    }
}
