using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Worlds.Walks;

// Some have a friend, whom they ask to the table again and again. Each has a line of his own, and nothing else befalls them.
internal sealed partial class Walker
{
    private Walker? friend;

    private string? GameCode
    {
        get
        {
            using var visit = Stage.Enter();
            return UserManager.I.userData?.gameCode;
        }
    }

    /// <summary>Both know the game, or they would first have to go through its lesson.</summary>
    public void Befriend(Walker other)
    {
        (friend, other.friend) = (other, this);
        isToPlayForYears = other.isToPlayForYears = true;
    }

    /// <summary>Follows the friend's call, or calls him and waits.</summary>
    /// <returns>Whether there was a reason to.</returns>
    private bool TurnToFriend()
    {
        if (friend?.GameCode is not { } gameCode)
            return false;
        if (Stage.Root.Find<GameToast>()?.FindAll<Button>().FirstOrDefault(button => button is { IsActive: true, InvitesClick: true, Text: "JOIN" } && IsWithinReach(button)) is { } join)
        {
            Click(join, "follows his friend and clicks");
            return true;
        }
        if (GameManager.I is { gameState: GameState.Matching or GameState.Joining, gameConfiguration.gameMode: GameMode.Private } && chance.Next(8) != 0)
        {
            Note("waits for his friend");
            return true;
        }
        if (!IsHome || !IsKnown || chance.Next(3) != 0)
            return false;
        Note("challenges his friend");
        FriendsManager.Challenge(new FriendScrollData { gameCode = gameCode });
        return true;
    }
}
