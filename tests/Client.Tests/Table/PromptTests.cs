/*
 * Checks how InGamePromptsHandler queues its explanations, shows them one at a time and reports
 * the end of each through OnDone. Ask raises the event that the handler listens to and notes the
 * tag in done when it ends, while Shown reads the texts now visible. The constructor adds the
 * handler to the stage first, as nobody would hear an Ask before that.
 */
using System.Numerics;
using Ruzizezare.Client.Table;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>The game waits for the end of every explanation, so each that was asked for has to come, and to end once.</summary>
public sealed class PromptTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(GameBoard).Assembly));
    private readonly InGamePromptsHandler prompts;
    private readonly List<string> done = [];

    public PromptTests() => prompts = driver.Add(new InGamePromptsHandler());

    public void Dispose() => driver.Dispose();

    [Fact]
    public void ThoseAskedForAtOnceShowInTurn()
    {
        Ask("ROLL");
        // The others keep the default of -1 and stay for about 3 seconds. This one comes at 3 and
        // stays for 5: at 7.9 it is still there, at 8.1 it is gone.
        Ask("REDO", seconds: 5);
        Ask("DONE");
        driver.Run(2.9);
        Assert.Equal(["Roll"], Shown);
        driver.Run(.2);
        Assert.Equal(["Undo"], Shown);
        driver.Run(4.8);
        Assert.Equal(["Undo"], Shown);
        driver.Run(.2);
        Assert.Equal(["Done"], Shown);

        // A tap goes on at once, and the time that was left does not count twice.
        driver.Click(new Vector2(100, 900));
        Assert.Empty(Shown);
        // A timer left over from the tapped one would add a second "DONE" within this time.
        driver.Run(10);
        Assert.Equal(["ROLL", "REDO", "DONE"], done);
    }

    [Fact]
    public void WhatFollowsAnExplanationMayAskForTheNext()
    {
        // The next one is asked for from within OnDone, while the handler is still ending the
        // first.
        Ask("ROLL", then: () => Ask("DONE"));
        driver.Run(3.1);
        Assert.Equal(["Done"], Shown);
        driver.Run(3.1);
        Assert.Equal(["ROLL", "DONE"], done);
    }

    [Fact]
    public void TheyAreForgottenWithTheirScene()
    {
        Ask("ROLL");
        Ask("REDO");
        // Switching the handler off drops the one on show and the one waiting, and OnDone is
        // called for neither.
        prompts.Active = false;
        driver.Run(10);
        prompts.Active = true;
        driver.Run(10);
        Assert.Empty(done);
        Ask("DONE");
        Assert.Equal(["Done"], Shown);
    }

    private IEnumerable<string> Shown => prompts.FindAll<Label>().Where(label => label.IsActive).Select(label => label.Text);

    private void Ask(string text, float seconds = -1, Action? then = null) =>
        EventManager.I.TriggerEvent(EventType.ShowInGamePrompt, new InGamePromptsHandler.InGamePromptData
        {
            PromptLocaleTag = text,
            CustomDisappearTime = seconds,
            OnDone = () =>
            {
                done.Add(text);
                then?.Invoke();
            },
        });
}
