/*
 * Decides what the sheet shows, from the data it is opened with and the events that come while it
 * lives. Initialize takes either a finished ProfileSheetData or a note of what is awaited; in the
 * second case it shows the spinner until a matching answer arrives, and the handler then calls
 * Initialize again with the finished data. Changes to the user himself go through ShowChange,
 * which redraws from fresh data.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>Shows who a player is and how well he has played so far. On his own sheet the user changes what others see of him.</summary>
public sealed partial class ProfileBottomSheet : SlidingPopup
{
    /// <summary>
    /// Null while an answer is awaited. Initialize sets this and the two fields below from one
    /// object, so at most one of them is filled.
    /// </summary>
    private ProfileSheetData? profileData;

    /// <summary>Whose profile the server is still to send.</summary>
    private AwaitedProfile? awaited;
    private AwaitedCareer? awaitedCareer;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ProfileFetched] = OnProfileFetched;
        eventsToListen[EventType.PlayerStatFetched] = OnCareerFetched;
        eventsToListen[EventType.UpdateSelfAvatar] = _ => ShowChange();
        eventsToListen[EventType.DiceShowcaseUpdate] = _ => ShowChange();
        eventsToListen[EventType.CountryUpdated] = _ => ShowChange();
        eventsToListen[EventType.NameChanged] = _ => ShowChange();
        eventsToListen[EventType.XpBoostUpdate] = _ => ShowBoost();
        eventsToListen[EventType.LocaleChange] = _ => ShowChange();
        ListenToFriends();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The casts also clear what the last opening left, so an answer to an earlier question
        // finds nothing to match.
        awaited = data as AwaitedProfile;
        awaitedCareer = data as AwaitedCareer;
        profileData = data as ProfileSheetData;
        if (profileData == null)
            ShowWaiting();
        else
            ShowProfile(profileData);
    }

    public override void OnDragSwipeDown() => CloseModal();

    public override void CloseModal()
    {
        base.CloseModal();
        if (IsOwn && GameHelper.IsActiveScene(SceneNames.Home))
            FirebaseManager.LogEvent("profile_close");
    }

    private bool IsOwn => profileData is { canEdit: true };

    /// <summary>An answer about another player, asked for earlier, must not take this player's place.</summary>
    private void OnProfileFetched(EventData? data)
    {
        if (data is not ProfileFetchedEventData fetched || awaited is not { question: var question, canBlock: var canBlock }
            || !IsSame(fetched.gameCode, question.friendGameCode) && !IsSame(fetched.fbId, question.fbid))
            return;
        // The event carries only ids and an error. The profile can be read here because
        // ProfileManager stores it before it raises the event.
        if (ProfileManager.I.GetProfile(question.friendGameCode, question.fbid) is { } profile && fetched.errorCode == ProfileError.None)
            Initialize(new ProfileSheetData(profile) { canBlockUser = canBlock });
        else
            ShowError(fetched.errorCode == ProfileError.Deleted ? "ERROR_FETCHING_DELETED_PROFILE" : "ERROR_FETCHING_PROFILE");

        // Two missing ids are not the same player, so empty ones never match.
        static bool IsSame(string? id, string? other) => !string.IsNullOrEmpty(id) && id == other;
    }

    private void OnCareerFetched(EventData? data)
    {
        data.GetValue(out int index);
        // Without an awaited career the left side is null and equals no index.
        if (awaitedCareer?.index == index && awaitedCareer.Find() is { } career)
            Initialize(career);
    }

    private void ShowChange()
    {
        // ProfileSheetData is a copy, so the user's must be made anew to take in the change.
        // Another player's is only drawn again, which renews its texts in a new language.
        if (IsOwn && UserManager.I.userData is { } user)
            profileData = new ProfileSheetData(user);
        if (profileData != null)
            ShowProfile(profileData);
    }
}
