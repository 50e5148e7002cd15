using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>One line of a game's chat.</summary>
public sealed record GameChatLine(string Message, string? Name, int Index, bool IsOwn);

/// <summary>What the players say to each other.</summary>
internal sealed class Talk(GameSession game)
{
    private const float AnswerStays = 5;

    private readonly Dictionary<string, bool> rejectedBuddies = [];   // by game code

    private readonly HashSet<int> heard = [];   // words and gifts, by the numbers that the server has given them

    /// <summary>The chat, newest line first.</summary>
    public List<GameChatLine> Lines { get; } = [];

    /// <summary>The server tells it once more when the line has broken and it cannot know that it was heard.</summary>
    public bool IsKnown(WireMessage word) => word.Count != 0 && !heard.Add(word.Count);

    public void Chat(Chat chat)
    {
        if (game.Table.Board is not { } board || FindSpeaker(chat.activeIndex) is not { } speaker)
            return;
        string text = chat.isQuickChat ? LocaleManager.I.GetLocaleString(chat.message ?? "") : chat.message ?? "";
        text = OthersWords.Tame(text[..Math.Min(text.Length, GameManager.ChatLimit)]);
        Lines.Insert(0, new GameChatLine(text, speaker.name, speaker.index, speaker.index == game.Data.GetSelfIndex()));
        // With the chat switched off the line is only there for a user who opens it all the same.
        if (!GamePrefs.GetBool(Prefs.GameChatOption, true))
            return;
        board.NewMessage(text, speaker.index);
        EventManager.I.TriggerEvent(EventType.OnChatMsg, speaker.index);
    }

    public void Emoji(Emoji emoji)
    {
        if (FindSpeaker(emoji.activeIndex) != null)
            game.Table.Board?.NewEmoji(emoji.emoji, emoji.activeIndex);
    }

    /// <summary>Its giver may still be on his way to the table.</summary>
    public void Gift(GiftPayload gift)
    {
        if (game.Table.Board != null && gift.giftId != null && !IsSilenced(game.Data.GetPlayer(gift.sender)))
            game.Manager.TellGift(gift);
    }

    /// <summary>Whether a player has declined the user's friend request.</summary>
    public bool IsBuddyRejected(string? gameCode) => gameCode != null && rejectedBuddies.GetValueOrDefault(gameCode);

    public void OnBuddyResponse(EventDataBuddyResponse answer)
    {
        if (string.IsNullOrEmpty(answer.gameCode))
            return;
        rejectedBuddies[answer.gameCode] = !answer.success;
        if (!answer.success && answer.gameCode == UserManager.I.userData?.gameCode)
            return;
        ToastManager.I.AddNew(new GameToastParams
        {
            uniqueId = $"{answer.gameCode}_BuddyResponse",
            type = ToastType.BuddyRequest,
            message = answer.success ? "REQUEST_ACCEPTED_SELF" : "DECLINE_BUDDY",
            playerName = answer.name ?? "",
            avatarId = answer.avatarID ?? "",
            frameID = answer.frameID,
            profilePicUrl = answer.profilePicURL ?? "",
            greenBtnName = answer.success ? "OKAY" : "",
            redBtnName = answer.success ? "" : "OKAY",
            autoHideTime = AnswerStays,
        });
    }

    /// <summary>The player on a seat, unless the user wants to hear nothing of him.</summary>
    private PlayerData? FindSpeaker(int index) => game.Data.GetPlayer(index) is { } player && !IsSilenced(player) ? player : null;

    /// <summary>The user has muted or blocked the player.</summary>
    private static bool IsSilenced(PlayerData? player) => player?.gameCode is { } code
        && (GamePrefs.GetInt(Prefs.ChatBlock + code) != 0 || UserManager.I.userData?.blockedUsers.Contains(code) == true);
}
