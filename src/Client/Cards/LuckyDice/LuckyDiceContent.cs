using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Cards;

internal sealed class LuckyDiceContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<LuckyDice>();
        catalog.Router<ReceiveRezezErer>(RouterHeader.SendRezezErer, static gift => UserManager.I.userData?.Part<LuckyDice>().Receive(gift));
        catalog.PushMessage(new(PushType.LuckyDice, NotificationChannels.LUCKY_DICE, "SENDS_LUCKY_DICE", static message =>
        {
            if (message.WasOpened && FeatureManager.I.IsFeatureUnlocked(FeatureType.LUCKY_DICE))
                WaitlistManager.I.QueueInLobby(WaitlistType.None, static () => EventManager.I.TriggerEvent(EventType.RezezErerAppOpened));
        }));
    }
}
