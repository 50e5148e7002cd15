using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>How the races of an event look and sound: as planes or as cars.</summary>
/// <param name="Title">The key of a text.</param>
/// <param name="Thing">The picture on the lobby's shelf, "lobby/…".</param>
/// <param name="Token">The medal that is collected.</param>
internal sealed record RaceTheme(string Title, string Thing, string Token, RaceScenery Scenery, Func<string, float, RaceToy> MakeToy)
{
    private static readonly RaceTheme airShow = new("AIR_RACE", "race", "modes/tokens/plane", new("planes"), static (color, size) => new ToyPlane(color, size))
    {
        Music = AudioClipNames.airShowBGM,
        Engine = AudioClipNames.airShowPropLoop,
        Leaving = AudioClipNames.airShowPropOutro,
        Passing = AudioClipNames.airShowGameScreenEntry,
    };

    private static readonly RaceTheme roadStar = new("ROAD_RACE", "cars", "modes/tokens/car", new("cars"), static (color, size) => new ToyCar(color, size))
    {
        Music = AudioClipNames.roadStarBGM,
        Engine = AudioClipNames.roadStarEngineLoop,
        Leaving = AudioClipNames.roadStarEngineOutro,
        Passing = AudioClipNames.roadStarGameScreenEntry,
    };

    public required string Music { get; init; }
    public required string Engine { get; init; }
    public required string Leaving { get; init; }
    public required string Passing { get; init; }

    public static RaceTheme Of(LiveOpsRaceType type) => type == LiveOpsRaceType.RoadStar ? roadStar : airShow;
}
