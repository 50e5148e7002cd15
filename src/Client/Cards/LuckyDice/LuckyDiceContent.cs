using Ruzizezare.Client.Session;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Cards;

internal sealed class LuckyDiceContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<LuckyDice>();
        catalog.Router<ReceiveRezezErer>(RouterHeader.SendRezezErer, static gift => UserManager.I.userData?.Part<LuckyDice>().Receive(gift));
    }
}
