/*
 * Builds one row with an opponent's face, his name and either the button that sends a buddy
 * request or the note that one was sent. That choice is made once, in Build, so a row does not
 * change by itself after the click. RecentlyPlayed replaces the rows when BuddyUpdate or
 * DisableBuddyButton is raised.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>An opponent who can be asked to become a buddy, once.</summary>
internal sealed class RecentlyPlayedRow(FriendScrollData opponent) : Node
{
    protected override void Build()
    {
        Height = 84;
        var face = new ProfileHolder(60) { HasLevel = false };
        face.Initialise(opponent.GetPlayerMiniInfo());
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (16, 0),
            Gap = 12,
            Children =
            {
                face,
                new Label { Text = opponent.name, Style = Styles.Label, MaxLines = 1, Ellipsis = true, Grow = 1 },
                FriendsManager.IsBuddyRequestSent(opponent.gameCode)
                    ? new Locale("REQUEST_SENT") { Style = Styles.Small, MaxLines = 1, Shrinks = true }
                    : new Button("ADD_BUDDY_BTN", () => FriendsManager.I.SendBuddyRequest(opponent.gameCode)) { Name = "AddBuddy", Kind = ButtonKind.Second, Format = ButtonSize.Small },
            },
        });
    }
}
