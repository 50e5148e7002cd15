using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Friends;

/// <summary>How a player stands to others, by their accounts. What concerns two players is changed at both ends in one transaction.</summary>
internal sealed class Relations : IRecord
{
    public static string Key => "Relations";

    public List<long> Buddies = [];
    public List<long> Asked = []; // to become buddies, without an answer yet
    public List<long> AskedBy = []; // oldest first, as the clients expect it
    public List<long> Blocked = [];
    public List<long> Muted = []; // in the lobby's chat
    public bool IsChatSilent;
    public bool IsHidden; // does not show others that this player is online

    /// <summary>Friends, and those who may become friends.</summary>
    public IEnumerable<long> FindKnown() => Buddies.Concat(Asked).Concat(AskedBy);

    /// <summary>Takes another player off every list but that of the blocked.</summary>
    public void Forget(long other)
    {
        Buddies.Remove(other);
        ForgetRequests(other);
        Muted.Remove(other);
    }

    public void ForgetRequests(long other)
    {
        Asked.Remove(other);
        AskedBy.Remove(other);
    }
}

internal static class RelationsInBooks
{
    /// <summary>Neither has blocked the other.</summary>
    public static bool AreOnSpeakingTerms(this Books books, long account, long other) =>
        !books.Look<Relations>(account).Blocked.Contains(other) && !books.Look<Relations>(other).Blocked.Contains(account);

    public static bool AreBuddies(this Books books, long account, long other) => books.Look<Relations>(account).Buddies.Contains(other);

    /// <summary>Changes how two players stand to each other.</summary>
    public static void ChangeBoth(this Books books, long account, long other, Action<Relations, long> change)
    {
        books.Change<Relations>(account, relations => change(relations, other));
        books.Change<Relations>(other, relations => change(relations, account));
    }
}
