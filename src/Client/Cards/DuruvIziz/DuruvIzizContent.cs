using Ruzizezare.Client.Session;

namespace Ruzizezare.Client.Cards;

internal sealed class DuruvIzizContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.PlayerPart<DuruvIziz>();
}
