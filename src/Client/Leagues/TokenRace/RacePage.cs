/*
 * Gives the race's pages their common frame: track, heading, time, close and info buttons, scenery
 * and music. A derived page calls base.Build first and then adds its own controls to container,
 * and calls base.Initialize first because that sets Theme. OnDisable hands the music back to the
 * lobby unless KeepsMusic is set.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>A page of the race: the toys under the open sky, and below them what there is to know.</summary>
public abstract class RacePage : BaseModal
{
    protected const float PanelTop = 470, ButtonTop = 1014, ButtonShare = .75f;

    private const float MusicVolume = .8f, FadeSeconds = 1;

    private readonly Locale title = new() { Style = Styles.Title.OnPicture() with { LineHeight = 36 }, MaxLines = 1, Shrinks = true };
    private readonly Locale stage = new() { Style = (Styles.Small with { Size = 18 }).OnPicture(), MaxLines = 1, Shrinks = true };

    internal RaceTrack Track { get; } = new();

    protected TimeChip Time { get; } = new();

    /// <summary>The next page of the race goes on with the music.</summary>
    protected bool KeepsMusic { get; set; }

    /// <summary>
    /// Presumes a signed-in player with race data: without them this is null and its first use
    /// throws. RaceOpeners.Open checks for that before it opens a page.
    /// </summary>
    internal static LiveOpsRaceManager Race => LiveOpsRaceManager.Own!;

    /// <summary>Of the race that the page was opened for. Once that is paid, the player's data speak of the next one.</summary>
    private protected RaceTheme Theme { get; private set; } = RaceTheme.Of(default);

    protected override void Build()
    {
        isFullScreenModal = true;
        // container must exist before a derived Build goes on, since the derived pages add their
        // children to it.
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Children =
            {
                Track.At(0, RaceScenery.Share),
                new Row
                {
                    Start = 24,
                    End = 24,
                    Top = 24,
                    Gap = 14,
                    Children =
                    {
                        new IconButton(Icons.Close, CloseModal) { Name = "Close" },
                        new Column { Grow = 1, Align = Align.Start, Children = { title, stage } },
                        Time,
                        new IconButton(Icons.InformationVariant, RaceOpeners.OpenInfo) { Name = "Info" },
                    },
                },
            },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // Reset at each opening, so a handover from an earlier visit does not leave the race music
        // playing after this one.
        KeepsMusic = false;
        // Taken once per opening; later data updates do not change it.
        Theme = Race.Theme;
        container.Surface = Theme.Scenery;
        title.SetLocaleText(Theme.Title);
        AudioManager.I.PlayMusic(Theme.Music, MusicVolume, fadeIn: true);
    }

    /// <summary>
    /// Levels below the last are named by number as one of three races; from the last level on the
    /// text is the one for champions.
    /// </summary>
    protected void ShowLevel(int level) =>
        stage.SetLocaleText(level < LiveOpsRaceConfig.LastLevel ? "RACE_OF_THREE" : "RACE_FOR_CHAMPIONS", ("NMBR", level));

    protected override void OnDisable()
    {
        base.OnDisable();
        CancelAllCalls();
        // On a handover the music plays on for the next page. The audio manager can also be gone
        // already, and then there is nothing to stop.
        if (KeepsMusic || AudioManager.Instance is not { } audio)
            return;
        audio.StopMusic(fadeOut: true, fadeOutDuration: FadeSeconds);
        audio.PlayLobbyBGM();
    }
}
