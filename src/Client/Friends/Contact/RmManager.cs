using System.Text.RegularExpressions;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>Some players are offered a person of their own to turn to, until they have said how they want to be in touch.</summary>
public sealed class RmManager : PlayerPart
{
    private RelationshipManagerStatusData status = new();

    public static RmManager? Own => UserManager.I.userData?.Part<RmManager>();

    /// <summary>An offer that names no contact is none.</summary>
    public bool CanShowCta => status is { CanShowPopup: true, RmData: not null };

    public RelationshipManagerData? RMDetails => status.RmData;

    /// <summary>The offer comes up by itself once on a day of the player's own calendar.</summary>
    public bool AutoShowPopup => CanShowCta
        && !ClockTime.IsSameDay(DateTimeOffset.FromUnixTimeMilliseconds(GamePrefs.GetLong(Prefs.RMLastPopupShown)).ToOffset(Launch.Current.Clock.GetLocalNow().Offset).Date, ClockTime.LocalNow);

    /// <summary>The person can be written to. Nothing but digits may get into a link.</summary>
    public bool CanChat => Number != "";

    private string Number => Regex.Replace(RMDetails?.WhatsappContact ?? "", "[^0-9]", "");

    protected override void Read(UserPayload record)
    {
        status = record.RmStatus ?? new();
        if (CanShowCta)
            ResourceDownloader.I.AddSpriteToDownloadQueue(RMDetails!.RmProfileUrl, ResourcePriority.Normal);
    }

    public void OpenChat() =>
        // The person reads English, whatever the player's language is.
        WhatsApp.OpenWhatsApp(Number, $"""
            Hi {RMDetails?.RmName}
            {User.name} this side.
            My Ruzizezare Player id is: {User.gameCode}.
            I am Looking forward to getting connected with you and receive premium support and early access to features from you.
            """);

    public static void MarkPopupShown()
    {
        GamePrefs.SetLong(Prefs.RMLastPopupShown, Launch.Current.Clock.GetUtcNow().ToUnixTimeMilliseconds());
        GamePrefs.Flush();
    }

    public void ProcessDataReset(bool canShowPopup)
    {
        status.CanShowPopup = canShowPopup;
        EventManager.I.TriggerEvent(EventType.OnRMResetResponse, canShowPopup);
    }

    public void ProcessAssignResponse(AssignRMResponsePayload answer)
    {
        status.CanShowPopup &= answer.ErrorCode != 0;
        EventManager.I.TriggerEventNew(EventType.OnRMAssignResponse, answer);
    }

    internal static void Report(string moment, string about = "") =>
        ServerEventsHelper.I.SendServerEvent(new ServerEventPayload { Kingdom = moment, Class = "Relationship_Manager", Order = "", Family = "", Genus = about, Species = "" });
}
