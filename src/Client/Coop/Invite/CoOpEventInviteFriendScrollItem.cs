using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Coop;

/// <param name="IsAsking">He wants to build with the player.</param>
internal sealed class CoOpEventPlayerScrollData(FriendScrollData friend, bool isAsking, bool isFirst, bool isLast) : BaseScrollData<CoOpEventInviteFriendScrollItem>
{
    public readonly FriendScrollData friend = friend;
    public readonly bool isAsking = isAsking, isFirst = isFirst, isLast = isLast;
}

/// <summary>A friend who asks, or who can be asked.</summary>
internal sealed class CoOpEventInviteFriendScrollItem : AbstractBaseScrollItem<CoOpEventPlayerScrollData>
{
    private readonly ProfileHolder profileHolder = new(60) { HasLevel = false };
    private readonly Label displayName = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true };
    private readonly LevelPlate level = new();
    private readonly Locale line = new() { Style = Styles.Small, MaxLines = 1, Ellipsis = true };
    private readonly IconButton rejectButton = new(Icons.Close) { Name = "Decline", Size = new Vector2(48) };
    private readonly Button acceptButton = new("YES") { Name = "Agree", Kind = ButtonKind.Price, Format = ButtonSize.Small, Icon = Icons.CheckBold, MinWidth = 104 };
    private readonly Button inviteButton = new() { Name = "AskToBuild", Kind = ButtonKind.Second, Format = ButtonSize.Small, MinWidth = 112 };

    public override void SetInfo(CoOpEventPlayerScrollData data)
    {
        var (friend, coop) = (data.friend, CoOpEventManager.Own!);
        var (isInvited, mayJoin) = (coop.IsCoOpInvitee(friend.gameCode), CoOpEventManager.MayJoin(friend));
        Surface = new PanelSlice(data.isFirst, data.isLast);
        profileHolder.Initialise(friend.GetPlayerMiniInfo());
        displayName.Text = friend.name;
        level.Active = friend.level > 0;
        level.Text = friend.level.ToString(CultureInfo.InvariantCulture);
        (acceptButton.Active, rejectButton.Active, inviteButton.Active) = (data.isAsking, data.isAsking, !data.isAsking && mayJoin);
        (acceptButton.Waits, rejectButton.Waits, inviteButton.Waits) = (false, false, false);
        inviteButton.Text = isInvited ? "BB_INVITED" : "BB_INVITE";
        inviteButton.Interactable = !isInvited && !coop.IsAllObjectiveSlotFull;
        if (!data.isAsking && !mayJoin)
            line.SetLocaleText("BB_PLAYER_LVL_LESS", ("NMBR", FeatureManager.I.GetFeatureUnlockLevel(FeatureType.CO_OP_EVENT).ToString(CultureInfo.InvariantCulture)));
        else
            line.SetLocaleText(data.isAsking ? "BB_WANTS" : isInvited ? "BB_NO_ANSWER" : coop.IsRefused(friend.gameCode) ? "SOMETHING_WENT_WRONG"
                : friend.online && !FriendsManager.IsHidden ? FriendScrollItem.GetLocationByGameModeAndType(friend.gameMode) : "AWAY");
    }

    protected override void Build()
    {
        Height = 78;
        acceptButton.Clicked += () =>
        {
            acceptButton.Waits = true;
            CoOpEventManager.Accept(Data.friend.gameCode, this, () => acceptButton.Waits = false);
        };
        rejectButton.Clicked += () =>
        {
            rejectButton.Waits = true;
            CoOpEventManager.Reject(Data.friend.gameCode, this, () => rejectButton.Waits = false);
        };
        inviteButton.Clicked += () =>
        {
            inviteButton.Waits = true;
            CoOpEventManager.Invite([Data.friend.gameCode], this, () => inviteButton.Waits = false);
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
}
