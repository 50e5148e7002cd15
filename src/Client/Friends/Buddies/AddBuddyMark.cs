/*
 * Shows a button that sends a buddy request to an opponent. For decides whether there is a mark at
 * all, and ShowState then keeps the button in step with the friends' state, once at the start and
 * again after each event listened to.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Friends;

/// <summary>The opponent could become a buddy.</summary>
internal sealed class AddBuddyMark : BaseComponent
{
    private readonly string gameCode;
    private readonly IconButton button;

    private AddBuddyMark(string gameCode)
    {
        this.gameCode = gameCode;
        Size = new Vector2(46);
        Children.Add(button = new IconButton(Icons.AccountPlus, () => FriendsManager.I.SendBuddyRequest(gameCode)) { Name = "AddBuddy", Size = new Vector2(46) });
        ShowState();
    }

    /// <summary>Null for a player who is a friend already, or is meant to stay a stranger.</summary>
    public static AddBuddyMark? For(PlayerData opponent) =>
        !FriendsManager.CanAskPlayers || string.IsNullOrEmpty(opponent.gameCode) || FriendsManager.I.IsGameBuddy(opponent.gameCode) || FriendsManager.I.IsFbFriend(opponent.fbid) || Blocking.IsUserBlocked(opponent.gameCode)
            ? null
            : new AddBuddyMark(opponent.gameCode);

    /// <summary>
    /// Blocking counts among these events because For checks it only once, before the mark is made.
    /// </summary>
    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        foreach (var change in new[] { EventType.DisableBuddyButton, EventType.BuddyUpdate, EventType.UserMarkedBlock, EventType.UserMarkedUnBlock })
            eventsToListen[change] = _ => ShowState();
    }

    /// <summary>
    /// Being a buddy already and not being open to a request are kept apart: the first switches
    /// Active off, the second changes only LooksOff.
    /// </summary>
    private void ShowState()
    {
        button.Active = !FriendsManager.I.IsGameBuddy(gameCode);
        button.LooksOff = !FriendsManager.CanAsk(gameCode);
    }
}
