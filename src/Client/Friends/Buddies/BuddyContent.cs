using Ruzizezare.Client.Session;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Friends;

internal sealed class BuddyContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.PlayerPart<Buddies>();
}
