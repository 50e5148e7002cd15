/*
 * Draws one row of the invitation list and answers its buttons. CoOpEventPlayerScrollData carries
 * the player, the kind of row and its place in the group; SetInfo turns that into texts and
 * visible buttons. Clicks go to CoOpEventManager, or to FriendsManager if the row is a friend
 * request. A button waits from the click on, until its callback or the next SetInfo frees it.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Coop;

internal enum CoOpEventPlayerScrollItemType
{
    /// <summary>He wants to build with the player.</summary>
    PendingInvitation,
    AvailableToInvite,

    /// <summary>He would like to become a friend first.</summary>
    BuddyRequest,
}

internal sealed class CoOpEventPlayerScrollData(PlayerMiniInfo player, CoOpEventPlayerScrollItemType type) : BaseScrollData<CoOpEventInviteFriendScrollItem>
{
    public readonly PlayerMiniInfo player = player;
    public readonly CoOpEventPlayerScrollItemType type = type;
    /// <summary>
    /// Set after construction, by the list that groups the rows. They tell the panel behind the row
    /// where the group begins and ends.
    /// </summary>
    public bool isFirst, isLast;

    /// <summary>Where this player is, as the key of a text.</summary>
    public string place = "";
}

/// <summary>A player who asks, or who can be asked.</summary>
internal sealed class CoOpEventInviteFriendScrollItem : AbstractBaseScrollItem<CoOpEventPlayerScrollData>
{
    private readonly ProfileHolder profileHolder = new(60) { HasLevel = false };
    private readonly Label displayName = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true };
    private readonly LevelPlate level = new();
    private readonly Locale line = new() { Style = Styles.Small, MaxLines = 1, Ellipsis = true };
    private readonly IconButton rejectButton = new(Icons.Close) { Name = "Decline", Size = new Vector2(48) };
    private readonly Button acceptButton = new("YES") { Name = "Agree", Kind = ButtonKind.Price, Format = ButtonSize.Small, Icon = Icons.CheckBold, MinWidth = 104 };
    private readonly Button inviteButton = new() { Name = "AskToBuild", Kind = ButtonKind.Second, Format = ButtonSize.Small, MinWidth = 112 };

    /// <summary>
    /// Sets every button and text both ways, since the same row can be given another player later.
    /// That also ends any waiting left from before.
    /// </summary>
    public override void SetInfo(CoOpEventPlayerScrollData data)
    {
        var (player, coop) = (data.player, CoOpEventManager.Own!);
        // GameCode reads Data and not the argument, so Data must already hold this player when
        // SetInfo runs. Both friend requests and invitations count as asking.
        var (isAsking, isInvited, mayJoin) = (data.type != CoOpEventPlayerScrollItemType.AvailableToInvite, coop.IsCoOpInvitee(GameCode), CoOpEventManager.MayJoin(player.level));
        Surface = new PanelSlice(data.isFirst, data.isLast);
        profileHolder.Initialise(player);
        displayName.Text = player.name ?? "";
        // A level of 0 or less hides the plate.
        level.Active = player.level > 0;
        level.Text = $"{player.level}";
        (acceptButton.Active, rejectButton.Active, inviteButton.Active) = (isAsking, isAsking, !isAsking && mayJoin);
        (acceptButton.Waits, rejectButton.Waits, inviteButton.Waits) = (false, false, false);
        inviteButton.Text = isInvited ? "BB_INVITED" : "BB_INVITE";
        // An invitation that is still open, or a full set of places, leaves the button visible but
        // dead.
        inviteButton.Interactable = !isInvited && !coop.IsAllObjectiveSlotFull;
        // The first reason that fits wins: too low a level, then a friend request, a wish to
        // build, an unanswered invitation, a refused one, and last where the player is. Someone
        // who asks is never shown the level hint, even below the level.
        if (!isAsking && !mayJoin)
            line.SetLocaleText("BB_PLAYER_LVL_LESS", ("NMBR", FeatureManager.I.GetFeatureUnlockLevel(FeatureType.CO_OP_EVENT)));
        else
            line.SetLocaleText(data.type == CoOpEventPlayerScrollItemType.BuddyRequest ? "ADD_BUDDY" : isAsking ? "BB_WANTS"
                : isInvited ? "BB_NO_ANSWER" : coop.IsRefused(GameCode) ? "SOMETHING_WENT_WRONG" : data.place);
    }

    private string GameCode => Data.player.gameCode ?? "";

    protected override void Build()
    {
        Height = 78;
        acceptButton.Clicked += Accept;
        rejectButton.Clicked += Reject;
        inviteButton.Clicked += () =>
        {
            // Set before the call, so that a callback that comes at once still has the last word.
            inviteButton.Waits = true;
            CoOpEventManager.Invite([GameCode], this, () => inviteButton.Waits = false);
        };
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (16, 0),
            Gap = 12,
            Children =
            {
                profileHolder,
                new Column { Grow = 1, Align = Align.Start, Gap = 2, Children = { new Row { Gap = 10, Children = { displayName, level } }, line } },
                rejectButton, acceptButton, inviteButton,
            },
        });
    }
    private void Accept()
    {
        if (Data.type == CoOpEventPlayerScrollItemType.BuddyRequest)
        {
            // A friend request has no callback here; the result of the call decides whether the
            // button waits.
            acceptButton.Waits = FriendsManager.Accept(GameCode);
            return;
        }
        acceptButton.Waits = true;
        CoOpEventManager.Accept(GameCode, this, () => acceptButton.Waits = false);
    }

    /// <summary>
    /// Turning down a friend request shows no waiting, while turning down an invitation waits for
    /// its callback.
    /// </summary>
    private void Reject()
    {
        if (Data.type == CoOpEventPlayerScrollItemType.BuddyRequest)
        {
            FriendsManager.I.Reject(GameCode);
            return;
        }
        rejectButton.Waits = true;
        CoOpEventManager.Reject(GameCode, this, () => rejectButton.Waits = false);
    }
}
