/*
 * Keeps inviters, invitees and partners up to date, and handles the reminders that partners send
 * each other. Invite, Accept and Reject only send; the lists change when the answer reaches the
 * Take method for its type, which then calls TellChange so that screens read again. The lists lie
 * in Data and may be null, so they are read through CodesOf and created before something is added.
 * A partnership moves a friend from the invitation lists to the objectives.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Coop;

// Who builds with whom, and who has to be reminded of it.
public sealed partial class CoOpEventManager
{
    /// <summary>
    /// Not part of Data, so it outlives a refresh; it is emptied when data with another event id
    /// arrives.
    /// </summary>
    private readonly HashSet<string> refusals = []; // game codes

    /// <summary>All who could build with the player, each once.</summary>
    public static IEnumerable<FriendScrollData> Friends => FriendsManager.I.GetAllFriends().Values.Where(static friend => friend.gameCode != "").DistinctBy(static friend => friend.gameCode);

    /// <summary>Friends who ask the player to build with them.</summary>
    public IEnumerable<FriendScrollData> Inviters => Friends.IntersectBy(CodesOf(Data.CoOpEventInviterInfo), static friend => friend.gameCode);

    /// <summary>Friends who neither build with the player nor ask him.</summary>
    public IEnumerable<FriendScrollData> Others => Friends.ExceptBy(CodesOf(Data.CoOpEventInviterInfo).Concat(Objectives.Select(static objective => objective.CoOpEventPlayerInfo?.gameCode)), static friend => friend.gameCode);

    /// <summary>
    /// Friends who were refused are still among these; IsRefused has to be asked separately.
    /// </summary>
    public IEnumerable<FriendScrollData> PossibleInvites => Others.Where(friend => !IsCoOpInvitee(friend.gameCode) && MayJoin(friend.level));

    /// <summary>
    /// The level that unlocks the event for the player is asked of friends too, and reaching it
    /// exactly is enough.
    /// </summary>
    public static bool MayJoin(int level) => level >= FeatureManager.I.GetFeatureUnlockLevel(FeatureType.CO_OP_EVENT);

    public bool IsCoOpInvitee(string gameCode) => CodesOf(Data.CoOpEventInviteeInfo).Contains(gameCode);

    /// <summary>The server has refused him lately.</summary>
    public bool IsRefused(string gameCode) => refusals.Contains(gameCode);

    /// <summary>
    /// Changes no list itself. Who was really invited is known only from the answer.
    /// </summary>
    public static void Invite(IReadOnlyList<string> gameCodes, Node asker, Action failed) =>
        new Request<CoOpEventInviteAck>(UserPayloadURI.CoOpEventInvite, new CoOpEventInviteReqPayload { Payload = new() { InviteeGameCodes = [.. gameCodes] } })
        {
            AnswerURI = UserPayloadURI.CoOpEventInviteAck,
            Failed = failed,
        }.Send(asker);

    internal void Take(CoOpEventInviteAck answer)
    {
        // Missing parts of the answer count as empty.
        var (invited, refused) = (answer.SuccessfullInviteeInfoList ?? [], answer.ErrorInviteeInfoMap ?? []);
        // When nobody was invited the message tells it, and the next attempt may go well.
        if (invited.Count > 0)
            refusals.UnionWith(refused.Keys);
        (Data.CoOpEventInviteeInfo ??= []).AddRange(invited);
        // Only a single refusal without any success is explained by its reason. Two invited and
        // one refused gives a message with 2, and the refused code is remembered; none invited and
        // three refused gives a message with 0, and nothing is remembered.
        if (invited.Count == 0 && refused.Count == 1)
            ModalManager.I.OpenFloatMessage(GetReason(refused.Values.First().Error, isLate: false));
        else
            ModalManager.I.OpenFloatMessage(LocaleManager.I.GetLocaleString(invited.Count == 1 ? "SENT_TO_ONE" : "SENT_TO_X_FRIENDS", ("NMBR", invited.Count)));
        TellChange();
    }

    /// <summary>
    /// An answer with an error counts as this request's own whoever the inviter is, since it need
    /// not carry an objective to compare. FailureText is null because Take words the error itself.
    /// </summary>
    public static void Accept(string inviter, Node asker, Action failed) => new Request<CoOpInviteAcceptAck>(UserPayloadURI.CoOpInviteReaction, React(inviter, CoOpEventInviteReaction.Accepted))
    {
        AnswerURI = UserPayloadURI.CoOpInviteAcceptAck,
        // The same news comes when a friend has accepted the player's own invitation.
        IsMine = answer => answer.Error != 0 || answer.NewObjectiveClientInfo?.CoOpEventPlayerInfo?.gameCode == inviter,
        IsGood = static answer => answer.Error == 0,
        Failed = failed,
        FailureText = null,
    }.Send(asker);

    /// <summary>
    /// Unlike Accept it leaves FailureText alone, as Take says nothing about a failed rejection.
    /// </summary>
    public static void Reject(string inviter, Node asker, Action failed) => new Request<CoOpInviteRejectAck>(UserPayloadURI.CoOpInviteReaction, React(inviter, CoOpEventInviteReaction.Rejected))
    {
        AnswerURI = UserPayloadURI.CoOpInviteRejectAck,
        IsMine = answer => answer.InviterGameCode == inviter,
        IsGood = static answer => answer.Error == 0,
        Failed = failed,
    }.Send(asker);

    internal void Take(CoOpInviteAcceptAck answer)
    {
        // An answer without an error but also without an objective or its id is treated as a
        // failure too.
        if (answer is not { Error: 0, NewObjectiveClientInfo: { ObjectiveId: { } id } objective })
        {
            ModalManager.I.OpenFloatMessage(GetReason(answer.Error, isLate: true));
            return;
        }
        (Data.ObjectiveInfo ??= [])[id] = objective;
        // The acceptance may have come from either side, so the friend is removed from inviters
        // and invitees. Both lists and the objective are in place before the events go out, and
        // listeners find the finished state.
        Forget(objective.CoOpEventPlayerInfo?.gameCode);
        EventManager.I.TriggerEvent(EventType.CoOpEventNewObjectiveAdded);
        TellChange();
    }

    internal void Take(CoOpInviteRejectAck answer)
    {
        // After an error the invitation stays in the list and can be answered again.
        if (answer.Error != 0)
            return;
        Forget(answer.InviterGameCode);
        TellChange();
    }

    internal void Take(CoOpInviteReceiveAck news)
    {
        // News that comes twice leaves one entry, and an inviter without a code is ignored.
        if (news.NewInviter is not { GameCode: { } inviter } || CodesOf(Data.CoOpEventInviterInfo).Contains(inviter))
            return;
        (Data.CoOpEventInviterInfo ??= []).Add(news.NewInviter);
        TellChange();
    }

    /// <summary>Most of a growing tower is the player's, and he has not reminded his partner today, who is still there.</summary>
    public bool IsPokeApplicable(ObjectiveDetail objective)
    {
        // With 100 points of his own the player may remind a partner who has up to 80, but not one
        // with 81. The tower must have reached a stage and not be complete. Days are counted in
        // UTC, so a reminder at 23:59 allows the next one at 00:00. A stored time of 0 or less
        // means that there was none.
        var (own, last) = (objective.GetContributionOfPlayer(User.gameCode), GamePrefs.GetLong(LastPokeOf(objective)));
        return objective.CoOpEventPlayerInfo is { gameCode: not (null or "") } && !IsObjectiveComplete(objective) && Stages.GetStageIDByPoints(objective.ProgressPoints) > 0 && own > 0
            && objective.contribution!.All(share => share.Key == User.gameCode || share.Value <= .8 * own)
            && (last <= 0 || DateTimeOffset.FromUnixTimeSeconds(last).Date != DateTimeOffset.FromUnixTimeSeconds(ClockTime.UnixTimeNow).Date);
    }

    /// <summary>Without a line the day's reminder is not used up.</summary>
    public void Poke(ObjectiveDetail objective)
    {
        // Stands before everything else, so that without a connection no time is stored.
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        PayloadSender.Send(UserPayloadURI.CoOpEventPokeReq, new CoOpEventPokeReqMessage
        {
            Payload = new() { ObjectiveID = objective.ObjectiveId, PokeGameCode = objective.CoOpEventPlayerInfo?.gameCode },
        });
        FirebaseManager.LogEvent("poke_bb");
        // Stored at once, without waiting for an answer. TellChange then lets screens ask
        // IsPokeApplicable again, which stays false until the next day.
        GamePrefs.SetLong(LastPokeOf(objective), ClockTime.UnixTimeNow);
        GamePrefs.Flush();
        TellChange();
    }

    internal void Take(CoOpEventPokeRes news)
    {
        // Only a reminder meant for this player counts. HasPoked thus says that the partner has
        // reminded him, not the other way round.
        if (news.PokedToGameCode != User.gameCode || GetObjectiveDetail(news.ObjectiveID) is not { } objective)
            return;
        objective.HasPoked = true;
        if (ModalManager.I.IsModalOpenByName(ModalNames.CoOpEventPageModal))
            AudioManager.I.PlayEffect(AudioClipNames.buddyPoke);
        TellChange();
    }

    public void HandlePokeSeen(ObjectiveDetail objective)
    {
        if (!objective.HasPoked)
            return;
        // Cleared before anything is sent, so that a second call ends at the check above and the
        // server is told once.
        objective.HasPoked = false;
        PayloadSender.Send(UserPayloadURI.CoOpEventPokeSeenAck, new CoOpEventPokeSeenAckMessage { Payload = new() { ObjectiveID = objective.ObjectiveId } });
        TellChange();
    }

    /// <summary>What waits at one tower: a reminder, and stages whose rewards can be had.</summary>
    public static int GetNotificationCountForObjective(ObjectiveDetail objective) => (objective.HasPoked && !IsObjectiveComplete(objective) ? 1 : 0)
        + Stages.GetCompletedStageIds(objective.ProgressPoints).Except(objective.RewardClaimedStages ?? []).Count();

    /// <summary>
    /// With every place taken no invitation could be accepted, so none is counted.
    /// </summary>
    public int GetPlayerRequestNotificationCount() => IsAllObjectiveSlotFull ? 0 : Inviters.Count();

    /// <summary>
    /// A tower with a reminder and two unclaimed stages counts 3; with one inviter and a free place
    /// the sum is 4. The last 1 stands for the grand reward, and needs all towers complete.
    /// </summary>
    public int GetNotificationCountForCoOpEvent() =>
        Objectives.Sum(GetNotificationCountForObjective) + GetPlayerRequestNotificationCount() + (IsCoOpEventProgressCompleted && !Data.IsRewardClaimed ? 1 : 0);

    private static CoOpInviteReactionPayload React(string inviter, CoOpEventInviteReaction reaction) => new() { Payload = new() { InviterId = inviter, Reaction = reaction } };

    /// <summary>
    /// One key for each objective, so a reminder at one tower doesn't use up that of another.
    /// </summary>
    private static string LastPokeOf(ObjectiveDetail objective) => Prefs.CoOpLastPokeTime + objective.ObjectiveId;

    /// <summary>
    /// A missing list gives an empty sequence. Codes within it may be null, and match no friend.
    /// </summary>
    private static IEnumerable<string?> CodesOf(List<CoOpEventBuddyClientInfo>? players) => players?.Select(static player => player.GameCode) ?? [];

    /// <param name="isLate">He has answered an invitation, and not made one.</param>
    private static string GetReason(int error, bool isLate) => error switch
    {
        CoOpInviteError.IsBlockedByOther => "BB_PLAYER_BLOCKED_U",
        CoOpInviteError.IsGone => "BB_BUDDY_ACC_DEL_MSG",
        CoOpInviteError.HasOldClient => "BB_PLAYER_CLIENT_VERSION_LESS",
        CoOpInviteError.HasNoFreeSlot => isLate ? "BB_BUDDY_SLOT_FULL_LATE" : "BB_BUDDY_SLOT_FULL",
        CoOpInviteError.HasBlockedOther => "BB_U_BLOCKED_PLAYER",
        _ => "SOMETHING_WENT_WRONG",
    };

    /// <summary>
    /// Looks in both lists, as two friends may have invited each other.
    /// </summary>
    private void Forget(string? partner)
    {
        Data.CoOpEventInviterInfo?.RemoveAll(player => player.GameCode == partner);
        Data.CoOpEventInviteeInfo?.RemoveAll(player => player.GameCode == partner);
    }
}
