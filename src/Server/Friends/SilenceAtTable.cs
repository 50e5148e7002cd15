using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Friends;

/// <summary>Whoever has blocked a player hears nothing of him in a game either.</summary>
internal sealed class SilenceAtTable : ISilencePart
{
    public bool Separates(long account, long other, Books books) => !books.AreOnSpeakingTerms(account, other);
}
