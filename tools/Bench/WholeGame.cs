/*
 * Plays an offline game for two from start to end through the stage's pointer input. Play lets
 * frames pass, asks NextStep what can be clicked, clicks its middle and repeats until the game
 * state is Over. All frames go through the caller's delegate, so a benchmark can time each one.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Bench;

/// <summary>A game of two people at one table, played by clicks.</summary>
internal static class WholeGame
{
    /// <param name="frame">Lives one frame.</param>
    public static void Play(StageDriver driver, Action frame)
    {
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Offline,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            playerNames = ["Leyla", "Marco"],
        });
        do
        {
            for (var i = 0; i < 20; i++)
                frame();
            // With no scene or nothing to click, the turn passes without a click and twenty more
            // frames go by.
            if (driver.Stage.Scenes.Active is { } scene && NextStep(scene) is { } step)
                Click(StageDriver.MiddleOf(step));
        }
        while (GameManager.I.gameState != GameState.Over);

        void Click(System.Numerics.Vector2 place)
        {
            driver.Stage.Input.PointerMoved(place);
            driver.Stage.Input.PointerDown(place);
            // A frame lies between press and release, so that the stage lives through the pressed
            // state.
            frame();
            driver.Stage.Input.PointerUp(place);
            frame();
        }
    }

    /// <summary>
    /// Buttons come before tokens: a token is chosen only when neither ROLL nor DONE can be
    /// pressed. Null means that there is nothing to do yet.
    /// </summary>
    private static Node? NextStep(Scene scene) =>
        scene.FindAll<Button>().FirstOrDefault(button => button is { IsActive: true, Interactable: true, Text: "ROLL" or "DONE" })
        ?? (Node?)scene.FindAll<TokenHandler>().FirstOrDefault(token => token is { IsActive: true, IsMovable: true });
}
