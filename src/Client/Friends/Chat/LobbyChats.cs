using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Friends;

/// <summary>
/// What the player and his friends have written to each other in the last week. A line can belong to a game code and to an id of the social network,
/// and is found under both.
/// </summary>
public sealed partial class LobbyChats : PlayerPart
{
    private const int CHAT_MESSAGE_CAP_PER_USER = 100;
    private const int CHAT_MESSAGE_AUTO_EXPIRE = 168; // hours
    private const int MostAppended = 100;

    /// <summary>Newest first. None before the server has told who the friends are: no lines could be kept.</summary>
    private List<LobbyChatMessage>? lobbyChats;
    private Dictionary<string, List<LobbyChatMessage>> sortedLobbyChats = [];
    private Dictionary<string, int> lobbyChatMessageCount = []; // unread
    private readonly HashSet<string> cleared = []; // lines by their moments, which the server may still repeat
    private List<LobbyChatMessage> expired = []; // lines too old to be shown, which it may repeat as well
    private int appended; // lines at the end of the file, since it was written as a whole

    public List<string> lobbyChatMutedUsers { get; private set; } = [];
    public bool lobbyChatNotificationDisabled { get; internal set; }

    /// <summary>Words that the player has begun and not sent, by whom they are for.</summary>
    public Dictionary<string, string> Begun { get; } = [];

    /// <summary>Those of the signed-in player.</summary>
    public static LobbyChats? Current => UserManager.I.userData?.Part<LobbyChats>();

    private string FileName => $"download/config/lobby_chat_{ToFileName(User.gameCode ?? "")}";

    protected override void Read(UserPayload record)
    {
        lobbyChatMutedUsers = record.lobbyChatMutedUsers ?? [];
        lobbyChatNotificationDisabled = record.lobbyChatNotificationDisabled;
    }

    /// <summary>The friends are known: fetches what was said with them, here and, meanwhile, on the server.</summary>
    public void LobbyChatOperations()
    {
        lobbyChats = [];
        lobbyChatMessageCount = ReadCounts();
        foreach (var key in lobbyChatMessageCount.Keys.Where(static key => !IsFriend(key, key)).ToList())
            lobbyChatMessageCount.Remove(key);
        Stage.Current.Log.Guard(null, "the chats of the last days", ReadLobbyChats);
        Sort();
        FetchLobbyChats();
    }

    public void FetchLobbyChats()
    {
        if (lobbyChats != null)
            PayloadSender.Send(ChatPayloadURI.FetchLobbyChat, AboutUser(), RouterHeader.Chat);
    }

    /// <summary>A friend writes.</summary>
    internal void OnMessage(LobbyChatMessage message)
    {
        if (IsMuted(message.fbID, message.gameCode) || !AddLobbychat(message, self: false))
            return;
        EventManager.I.TriggerEvent(EventType.LobbyChatAddChatMessage, message.fbID ?? "");
        EventManager.I.TriggerEvent(EventType.LobbyChatAddChatMessage, message.gameCode ?? "");
    }

    /// <summary>What came while the player was away. The server may forget it only now.</summary>
    internal void OnMissed(List<LobbyChatMessage> missed)
    {
        if (lobbyChats == null)
            return;
        AddAndSortLobbyChats(missed);
        LeadToOpened();
        EventManager.I.TriggerEvent(EventType.LobbyChatAddChatMessage);
        PayloadSender.Send(ChatPayloadURI.DeleteLobbyChat, AboutUser(), RouterHeader.Chat);
    }

    public void Write(FriendScrollData friend, string text)
    {
        PayloadSender.Change(ChatPayloadURI.SendLobbyChat, new SendLobbyChatMessage
        {
            Payload = new() { name = User.name, fbID = User.fbid, gameCode = User.gameCode, message = text, recipientFbid = friend.fbid, recipientGameCode = friend.gameCode },
        }, routerHeader: RouterHeader.Chat, isKept: true);
        AddLobbychat(new LobbyChatMessage { name = "YOU", fbID = friend.fbid, gameCode = friend.gameCode, message = text, recipientFbid = User.fbid, recipientGameCode = User.gameCode }, self: true);
        foreach (var own in new[] { User.fbid, User.gameCode }.Where(static id => !string.IsNullOrEmpty(id)))
            EventManager.I.TriggerEvent(EventType.LobbyChatAddChatMessage, own!);
    }

    /// <summary>False for a line of a player who is no friend.</summary>
    public bool AddLobbychat(LobbyChatMessage message, bool self)
    {
        if (lobbyChats == null || !self && !IsFriend(message.fbID, message.gameCode) || IsCleared(message) || FindKnown(message) != null)
            return false;
        (message.timeDifference, message.self) = (MomentOf(message), self);
        lobbyChats.Insert(0, message);
        AddNewMessageCount(message.fbID, message.gameCode);
        Sort();
        Shorten();
        SaveNewMessageCount();
        Stage.Current.Log.Guard(null, "writing down a line of a chat", () => WriteDown(message));
        if (!self)
            LobbyChatNotice.Queue([KeyOf(message)], message, pauseWaitlist: false);
        return true;
    }

    public void AddAndSortLobbyChats(List<LobbyChatMessage> messages)
    {
        var writers = new HashSet<string>();
        var lines = new List<LobbyChatMessage>();
        var latest = long.MaxValue;
        // From the newest one back: nobody knows how long a line was on its way, but it was written before those that follow it.
        foreach (var message in messages.AsEnumerable().Reverse().Where(message => IsFriend(message.fbID, message.gameCode) && !IsMuted(message.fbID, message.gameCode) && !IsCleared(message)))
        {
            var line = FindKnown(message);
            if (line == null)
            {
                line = message;
                line.timeDifference = MomentOf(message);
                writers.Add(KeyOf(message));
                AddNewMessageCount(message.fbID, message.gameCode);
            }
            line.timeDifference = latest = Math.Min(latest, line.timeDifference);
            lines.Add(line);
        }
        lobbyChats = [.. lines.Union(lobbyChats!).OrderByDescending(static line => line.timeDifference)];
        Sort();
        Shorten();
        Save();
        if (writers.Count == 0)
            return;
        LobbyChatNotice.Queue(writers, lobbyChats[0], pauseWaitlist: true, wait: 1);
        EventManager.I.TriggerEvent(EventType.LobbyChatFetched);
    }

    /// <summary>What was said with a person, newest first.</summary>
    public IReadOnlyList<LobbyChatMessage> GetChatMessages(string? id) => sortedLobbyChats.GetValueOrDefault(id ?? "") ?? [];

    public bool HasConversation(FriendScrollData friend) => GetChatMessages(KeyOf(friend)).Count > 0;

    public static string KeyOf(FriendScrollData friend) => FriendsManager.I.IsGameBuddy(friend.gameCode) ? friend.gameCode : friend.fbid;

    /// <summary>Unread lines.</summary>
    public int GetLobbyMessageCount(string? id) => lobbyChatMessageCount.GetValueOrDefault(id ?? "");

    public int GetTotalMessageCount() => lobbyChatMessageCount.Values.Sum();

    public void LobbyMessageRead(string id)
    {
        if (!lobbyChatMessageCount.Remove(id))
            return;
        SaveNewMessageCount();
        EventManager.I.TriggerEvent(EventType.UpdateLobbyChatNewMsgCount);
    }

    public void ClearConversation(FriendScrollData friend)
    {
        foreach (var id in new[] { friend.fbid, friend.gameCode }.Where(sortedLobbyChats.ContainsKey))
        {
            cleared.UnionWith(sortedLobbyChats[id].Select(static message => message.timestamp ?? ""));
            lobbyChats!.RemoveAll(sortedLobbyChats[id].Contains);
            LobbyMessageRead(id);
        }
        Sort();
        Save();
        EventManager.I.TriggerEvent(EventType.LobbyChatReset);
        // The server forgets the last lines only once they were fetched.
        FetchLobbyChats();
    }

    private static bool IsFriend(string? fbid, string? gameCode) => FriendsManager.I.IsGameBuddy(gameCode) || FriendsManager.I.IsFbFriend(fbid);

    private static string KeyOf(LobbyChatMessage message) => FriendsManager.I.IsGameBuddy(message.gameCode) ? message.gameCode! : message.fbID ?? "";

    private static long MomentOf(LobbyChatMessage message) => ClockTime.LocalNow.AddSeconds(-message.timeDifference).Ticks;

    private bool IsCleared(LobbyChatMessage message) => message.timestamp is { Length: > 0 } moment && cleared.Contains(moment);

    /// <summary>The server repeats what it does not know to have arrived.</summary>
    private LobbyChatMessage? FindKnown(LobbyChatMessage message) => string.IsNullOrEmpty(message.timestamp)
        ? null
        : lobbyChats!.Concat(expired).FirstOrDefault(other => other.timestamp == message.timestamp && (other.gameCode == message.gameCode || other.fbID == message.fbID));

    private LobbyChatInfoPayload AboutUser() => new() { Payload = new() { fbID = User.fbid, gameCode = User.gameCode } };

    private void AddNewMessageCount(string? fbid, string? gameCode)
    {
        var key = FriendsManager.I.IsGameBuddy(gameCode) && gameCode != User.gameCode ? gameCode : fbid != User.fbid ? fbid : null;
        if (!string.IsNullOrEmpty(key))
            lobbyChatMessageCount[key] = lobbyChatMessageCount.GetValueOrDefault(key) + 1;
    }

    private void Sort() => sortedLobbyChats = lobbyChats!
        .SelectMany(static message => new[] { message.fbID, message.gameCode }.Where(static id => !string.IsNullOrEmpty(id)).Select(id => (Id: id!, Message: message)))
        .GroupBy(static entry => entry.Id, static entry => entry.Message)
        .ToDictionary(static group => group.Key, static group => group.ToList());

    private void Shorten()
    {
        foreach (var messages in sortedLobbyChats.Values.Where(static messages => messages.Count > CHAT_MESSAGE_CAP_PER_USER))
        {
            var old = messages[CHAT_MESSAGE_CAP_PER_USER..].ToHashSet();
            messages.RemoveRange(CHAT_MESSAGE_CAP_PER_USER, old.Count);
            lobbyChats!.RemoveAll(old.Contains);
        }
        foreach (var (key, count) in lobbyChatMessageCount.ToList())
            if (GetChatMessages(key).Count is > 0 and var kept)
                lobbyChatMessageCount[key] = Math.Min(count, kept);
            else
                lobbyChatMessageCount.Remove(key);
    }

    private void Save()
    {
        SaveNewMessageCount();
        Stage.Current.Log.Guard(null, "writing down the chats", WriteLobbyChats);
    }

    private void SaveNewMessageCount()
    {
        GamePrefs.SetString(Prefs.LobbyChatNewMessageCount, JsonSerializer.Serialize(lobbyChatMessageCount, CountsJson.Default.DictionaryStringInt32));
        GamePrefs.Flush();
    }

    private static Dictionary<string, int> ReadCounts()
    {
        try
        {
            return GamePrefs.GetString(Prefs.LobbyChatNewMessageCount) is { Length: > 0 } text ? JsonSerializer.Deserialize(text, CountsJson.Default.DictionaryStringInt32) ?? [] : [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    private void ReadLobbyChats()
    {
        foreach (var line in (LocalFile.Read(FileName) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (LocalCipher.TryDecrypt(line, out var json) && json != "")
                // What was appended is newer than what stands before it.
                lobbyChats!.InsertRange(0, WireCodec.Read<List<LobbyChatMessage>>(Encoding.UTF8.GetBytes(json)).Where(static message => IsFriend(message.fbID, message.gameCode)));
        expired = lobbyChats!.FindAll(static message => (ClockTime.LocalNow - new DateTime(message.timeDifference)).TotalHours >= CHAT_MESSAGE_AUTO_EXPIRE);
        lobbyChats.RemoveAll(expired.Contains);
    }

    /// <summary>The first line of the file holds all that was said when it was written, and each further one what was said since.</summary>
    private void WriteLobbyChats()
    {
        LocalFile.Write(FileName, Encipher(lobbyChats!) + "\n");
        appended = 0;
    }

    private void WriteDown(LobbyChatMessage message)
    {
        if (++appended > MostAppended)
            WriteLobbyChats();
        else
            LocalFile.Append(FileName, Encipher([message]));
    }

    /// <summary>For testers: however often the lines are written and read, none may get lost, and none may come twice.</summary>
    internal void TestRunOnChat()
    {
        if (lobbyChats is not { Count: var before })
            return;
        foreach (var step in "wrwrrwwrr")
            if (step == 'w')
                WriteLobbyChats();
            else
            {
                lobbyChats = [];
                ReadLobbyChats();
            }
        Sort();
        ModalManager.I.OpenFloatMessage(string.Create(CultureInfo.InvariantCulture, $"{lobbyChats.Count} of {before} lines are still there"));
    }

    private static string Encipher(List<LobbyChatMessage> messages) => LocalCipher.Encrypt(Encoding.UTF8.GetString(WireCodec.Write(messages)));

    /// <summary>An id comes from outside, and must not lead out of the folder.</summary>
    private static string ToFileName(string id) => id != "" && id.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_')
        ? id
        : Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(id)));
}

[JsonSerializable(typeof(Dictionary<string, int>))]
internal sealed partial class CountsJson : JsonSerializerContext;
