using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Session;

/// <summary>Shows who a player is. A feature that shows a player's face asks here, and need not know the feature that has the profiles.</summary>
public interface IProfiles
{
    /// <summary>The user's own, where he changes what others see of him.</summary>
    void OpenSelfProfile();

    /// <summary>Asks the server for what is not known yet.</summary>
    void OpenProfile(string? fbid, string? gameCode, string? name, string? picUrl);

    /// <summary>How a friend looks; null for a player who is none.</summary>
    PlayerMiniInfo? FindFriend(string? gameCode);

    /// <summary>What the server has told of the player is at hand.</summary>
    void OpenProfile(PlayerStat stat);

    /// <summary>Asks the server of the present game, which knows the player by his place.</summary>
    /// <param name="find">Where the answer is to be found.</param>
    void OpenProfile(int index, Func<PlayerStat?> find, bool canBlock = true);
}

/// <summary>Finds the profiles of the present stage.</summary>
public delegate IProfiles ProfileSource();

public static class Profiles
{
    public static void Profile(this Catalog catalog, ProfileSource source) => catalog.Add(nameof(Profiles), source);

    /// <summary>Null where no feature shows profiles.</summary>
    public static IProfiles? I => Stage.Current.Catalog.Find<ProfileSource>(nameof(Profiles))?.Invoke();
}
