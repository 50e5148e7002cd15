/*
 * Plays sounds on a stage of their own, records them and reports their loudness. List and Save
 * share Describe, which measures the recorded samples, left and right in turn; Save also writes
 * them as a 16-bit stereo WAV file. Listen must come before the sound starts, since it makes the
 * recorder the output of the stage.
 */
using System.Globalization;
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Gallery;

/// <summary>Where sounds are listened to, at the loudness that players hear them.</summary>
internal static class SoundRoom
{
    private const double Long = .4, Short = .06;

    /// <summary>All sounds, the loudest first.</summary>
    public static void List(Catalog catalog)
    {
        Console.WriteLine("long  short   peak  seconds");
        // Sorting needs every level, so all sounds are played before the first line appears.
        foreach (var line in catalog.All<Patch>().Select(sound => Describe(sound.Key, Play(catalog, sound.Key, sound.Value))).OrderByDescending(static line => line.Level))
            Console.WriteLine(line.Text);
    }

    public static float[] Play(Catalog catalog, string name, Patch patch)
    {
        using var driver = new StageDriver(catalog);
        var recorder = Listen(driver);
        if (patch.Loops)
            AudioManager.I.PlayMusic(name);
        else
            AudioManager.I.PlayEffect(name);
        driver.Run(patch.Seconds);
        return recorder.Mix(0, patch.Seconds);
    }

    public static Recorder Listen(StageDriver driver)
    {
        var recorder = new Recorder(driver.Stage);
        driver.Stage.Sound.Output = recorder;
        return recorder;
    }

    public static void Save(string name, float[] heard, string file)
    {
        Console.WriteLine("long  short   peak  seconds");
        Console.WriteLine(Describe(name, heard).Text);
        using var wave = new BinaryWriter(File.Create(file));
        var bytes = heard.Length * sizeof(short);
        wave.Write("RIFF"u8);
        // The size leaves out its own field and the tag before it. What remains of the header is 4
        // + 24 + 8 = 36 bytes.
        wave.Write(36 + bytes);
        wave.Write("WAVEfmt "u8);
        wave.Write(16);
        wave.Write((short)1);
        wave.Write((short)2);
        wave.Write(Tone.Rate);
        wave.Write(Tone.Rate * 2 * sizeof(short));
        wave.Write((short)(2 * sizeof(short)));
        wave.Write((short)(8 * sizeof(short)));
        wave.Write("data"u8);
        wave.Write(bytes);
        // Samples beyond full scale are cut off at ±32767; without the clamp the cast to short
        // could not hold them.
        foreach (var sample in heard)
            wave.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    private static (string Text, double Level) Describe(string name, float[] heard)
    {
        var level = Loudness.Loudest(heard, Long);
        // The small addend keeps the logarithm finite: complete silence gives 20 × log10(0.00001)
        // = -100 dB.
        var peak = 20 * MathF.Log10(heard.Max(MathF.Abs) + 1e-5f);
        // Two samples make one moment in time, hence the division by 2 before the rate.
        return (string.Create(CultureInfo.InvariantCulture, $"{level,5:0.0} {Loudness.Loudest(heard, Short),5:0.0}  {peak,5:0.0}  {heard.Length / 2d / Tone.Rate,5:0.00}  {name}"), level);
    }
}
