using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>One line of a game's chat.</summary>
public sealed record GameChatLine(string Message, string? Name, int Index, bool IsOwn);

// Talk between the players.
public sealed partial class GameManager
{
    private const float AnswerStays = 5;

    private readonly Dictionary<string, bool> rejectedBuddies = [];   // by game code, since the last return to the lobby

    /// <summary>The most characters of a line. What others send may be longer, and is cut.</summary>
    public const int ChatLimit = 100;

    /// <summary>The chat of this game, newest first.</summary>
    public List<GameChatLine> ChatLines { get; } = [];

    /// <summary>A gift flies from one player to another, for whoever has pictures of gifts.</summary>
    public event Action<GiftPayload>? GiftReceived;

    /// <summary>The line of a seated player is gone (false) or back (true), while the game goes on.</summary>
    public event Action<int, bool>? PlayerCameOrWent;

    /// <summary>Nobody takes a seat any more.</summary>
    private bool IsPlaying => series == null && gameState is GameState.Active or GameState.Toss;

    private void ComeOrGo(PlayerInfo player) => PlayerCameOrWent?.Invoke(player.index, player.playerState != PlayerState.Left);

    public void Chat(Chat chat)
    {
        if (gameBoard == null || FindSpeaker(chat.activeIndex) is not { } speaker)
            return;
        string text = chat.isQuickChat ? LocaleManager.I.GetLocaleString(chat.message ?? "") : chat.message ?? "";
        text = OthersWords.Tame(text[..Math.Min(text.Length, ChatLimit)]);
        ChatLines.Insert(0, new GameChatLine(text, speaker.name, speaker.index, speaker.index == gameData!.GetSelfIndex()));
        // Whoever has switched the chat off finds the line if he opens it all the same.
        if (!GamePrefs.GetBool(Prefs.GameChatOption, true))
            return;
        gameBoard.NewMessage(text, speaker.index);
        EventManager.I.TriggerEvent(EventType.OnChatMsg, speaker.index);
    }

    public void Emoji(Emoji emoji)
    {
        if (FindSpeaker(emoji.activeIndex) != null)
            gameBoard?.NewEmoji(emoji.emoji, emoji.activeIndex);
    }

    public void Gift(GiftPayload gift)
    {
        if (gameBoard != null && gift.giftId != null)
            GiftReceived?.Invoke(gift);
    }

    /// <summary>Whether a player has declined the user's friend request.</summary>
    public bool IsBuddyRejected(string? gameCode) => gameCode != null && rejectedBuddies.GetValueOrDefault(gameCode);

    private void OnBuddyResponse(EventDataBuddyResponse answer)
    {
        if (gameConfiguration == null || string.IsNullOrEmpty(answer.gameCode))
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

    private void OnRematch(Rematch answer)
    {
        if (gameState == GameState.Over)
            gameEndScreen?.OnRematchResponse(answer);
    }

    /// <summary>The player on a seat, unless the user has muted or blocked him.</summary>
    private PlayerData? FindSpeaker(int index) => gameData?.GetPlayer(index) is { } player && GamePrefs.GetInt(Prefs.ChatBlock + player.gameCode) == 0
        && UserManager.I.userData?.blockedUsers.Contains(player.gameCode ?? "") != true ? player : null;
}
