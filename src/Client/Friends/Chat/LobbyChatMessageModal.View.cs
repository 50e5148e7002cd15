/*
 * Builds the conversation page and fills it with the friend, the lines and the length of the text
 * being typed. Build makes the nodes once, while ShowFriend and ShowMessages refresh them whenever
 * the other half of the class asks. Where the list stands is settled later: ShowMessages and
 * OnTakePlace raise opensAtEnd, and LateUpdate scrolls down and lowers it. Scrolling back through
 * older lines folds the picture away through FoldScene.
 */
using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

public sealed partial class LobbyChatMessageModal
{
    /// <summary>
    /// BarHeight is used twice: as the top of the list when the picture is folded, just below the
    /// header row that ends at 20 + 64 = 84, and as the distance from the end at which folding
    /// starts.
    /// </summary>
    private const float SceneHeight = 320, BarHeight = 96, FoldSeconds = .25f, CornerBeside = 22;

    private readonly Label displayName = new() { Style = Styles.Heading, MaxLines = 1, Ellipsis = true };
    private readonly Locale onlineLocation = new() { Style = Styles.Small with { Color = Palette.Mist200 }, MaxLines = 1 };
    private readonly TeaForTwo scene = new() { Left = 0, Right = 0, Top = 0, Height = SceneHeight };
    private readonly Column messages = new() { Gap = 12, Align = Align.Stretch, Padding = (24, 20, 24, 16) };
    private readonly Label characterCounter = new() { Style = Styles.Small };
    private readonly TextField input = new() { Name = "Message", Grow = 1, Height = 62, Style = Styles.Label, CharacterLimit = CharacterLimit };
    private readonly Button send = new() { Name = "Send", Icon = Icons.Send, Width = 68 };
    /// <summary>
    /// Both are set in Build, which has to run before ShowFriend, LateUpdate or FoldScene touches
    /// them.
    /// </summary>
    private ScrollArea view = null!;
    private IconButton muteButton = null!;
    private bool isFolded, opensAtEnd;

    protected override void Build()
    {
        Surface = NightRoom.Plain;
        view = new ScrollArea { Left = 0, Right = 0, Top = SceneHeight, Bottom = 100, FadeLength = 24, Content = messages };
        // The button and the text field both end in OnSend, so its checks for blocked and muted
        // friends hold for either way.
        send.Clicked += OnSend;
        input.Submitted += _ => OnSend();
        input.Changed += OnType;
        view.Changed += FoldScene;
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Children =
            {
                scene,
                view,
                new Row
                {
                    Left = 24, Right = 24, Top = 20, Height = 64, Gap = 14,
                    Children =
                    {
                        new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back" },
                        new Column { Grow = 1, Align = Align.Start, Children = { displayName, onlineLocation } },
                        (muteButton = new IconButton(Icons.BellOutline, OnMute) { Name = "Mute" }),
                        new IconButton(Icons.AccountCircle, () => ProfileManager.I.OpenProfile(friend.GetPlayerMiniInfo())) { Name = "Profile" },
                    },
                },
                new Row
                {
                    Left = 24, Right = 24, Bottom = 22, Height = 64, Gap = 12,
                    Children =
                    {
                        new Row { Grow = 1, Height = 62, Padding = (20, 0), Gap = 12, Surface = new WellSurface(18), Children = { input, characterCounter } },
                        send,
                    },
                },
            },
        });
    }

    protected override Edges MarginBeside => (24, 20, 24, 24);

    protected override void OnTakePlace()
    {
        container.Surface = IsBeside ? new PanelSurface(CornerBeside) : null;
        (container.Clips, container.ClipRadius) = (IsBeside, CornerBeside);
        // The flag is only ever raised here, so a request by ShowMessages that still waits is
        // kept. With the scene folded, the player is reading older lines and is not pulled down.
        send.Kind = MainKind;
        // A player who reads the last lines goes on with them, whatever room there is.
        opensAtEnd |= !isFolded;
    }

    protected override void LateUpdate()
    {
        base.LateUpdate();
        if (!opensAtEnd)
            return;
        // How long the conversation is, is known only after it was laid out.
        opensAtEnd = false;
        // The flag falls before the offset is set, because FoldScene does nothing while it is up
        // and could not react to this move.
        view.Offset = view.MaxOffset;
    }

    private void ShowFriend()
    {
        // FriendsManager puts a new object in its lists with each answer, so the one held here may
        // be out of date. It stays in use when neither list has the person any more.
        friend = FriendsManager.I.fbFriends.GetValueOrDefault(friend.fbid) ?? FriendsManager.I.gameBuddies.GetValueOrDefault(friend.gameCode) ?? friend;
        var isOnline = friend.online && !FriendsManager.IsHidden;
        displayName.Text = friend.name;
        onlineLocation.Active = isOnline;
        onlineLocation.SetLocaleText(FriendScrollItem.GetLocationByGameModeAndType(friend.gameMode));
        onlineLocation.Color = Palette.Jade300;
        muteButton.Icon = IsMuted ? Icons.BellOff : Icons.BellOutline;
        scene.Show(friend.GetPlayerMiniInfo(), UserManager.I.userData!.GetPlayerMiniInfo());
        input.Placeholder = LocaleManager.I.GetLocaleString("WRITE_MESSAGE");
        ShowLength(input.Text);
    }

    /// <summary>From the oldest line down to the newest, with a heading for each day and a mark where the unread ones begin.</summary>
    private void ShowMessages(int unread)
    {
        // The list is rebuilt from nothing each time, so headings and the mark always fit the
        // present lines.
        messages.Children.Clear();
        var lines = Chats.GetChatMessages(LobbyChats.KeyOf(friend));
        var day = DateTime.MinValue;
        // Index 0 is the newest line, so the loop runs backwards to put the oldest on top.
        for (var i = lines.Count - 1; i >= 0; i--)
        {
            // Despite its name, timeDifference is used as the ticks of a point in time, not as a
            // span.
            var moment = new DateTime(lines[i].timeDifference);
            // Since day starts at DateTime.MinValue, the first line gets a heading, too; later
            // ones get it only when the date changes.
            if (moment.Date != day)
                messages.Children.Add(new ChatDay(NameOf(day = moment.Date)));
            if (i == unread - 1)
                messages.Children.Add(new ChatDivider());
            messages.Children.Add(new ChatBubble(LobbyChatWords.Of(lines[i]), moment.ToString("t", LocaleManager.I.Culture), lines[i].self));
        }
        // The note on muting stands below the lines and takes precedence over the one for an empty
        // conversation.
        if (IsMuted)
            messages.Children.Add(new ChatDay(LocaleManager.I.GetLocaleString("YOU_MUTED_X", ("XYZ_NAME", friend.name))));
        else if (lines.Count == 0)
            messages.Children.Add(new ChatDay(LocaleManager.I.GetLocaleString("NO_MESSAGES")));
        opensAtEnd = true;
    }

    private static string NameOf(DateTime day) => ClockTime.IsSameDay(day, ClockTime.LocalNow) ? LocaleManager.I.GetLocaleString("TODAY") : day.ToString(LocaleManager.I.GetLocaleString("CHAT_DAY"), LocaleManager.I.Culture);

    private void OnType(string text)
    {
        // Keeps the unsent text under the friend's key, from where Initialize puts it back when
        // the conversation is opened again.
        Chats.Begun[LobbyChats.KeyOf(friend)] = text;
        ShowLength(text);
    }

    /// <summary>
    /// Gives "12 / 120" for twelve characters. Length counts UTF-16 units, so many emoji count as
    /// two or more.
    /// </summary>
    private void ShowLength(string text) => characterCounter.Text = string.Create(CultureInfo.InvariantCulture, $"{text.Length} / {CharacterLimit}");

    /// <summary>A player who reads what was said before needs the room more than the picture.</summary>
    private void FoldScene()
    {
        // With a MaxOffset of 900 and an Offset of 780, 120 are left below, more than 96, so the
        // player counts as reading back.
        var reads = view.MaxOffset - view.Offset > BarHeight;
        // While opensAtEnd is up, the new lines are not laid out and the distance to the end says
        // nothing yet.
        if (reads == isFolded || opensAtEnd)
            return;
        isFolded = reads;
        // Stops a fold still under way. The tween of view.Top is bound to scene by For as well, so
        // both are caught here and no two of them pull at the same value.
        Stage.Tweens.KillAll(scene);
        scene.FadeTo(reads ? 0 : 1, FoldSeconds);
        Tween.Value(() => view.Top, reads ? BarHeight : SceneHeight, FoldSeconds, top => view.Top = top).For(scene);
    }
}
