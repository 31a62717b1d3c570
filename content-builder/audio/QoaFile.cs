/*
 * Turns interleaved stereo samples into one byte array: a file header, then frames of up to 5120
 * samples a side. A frame stores the state of both predictors and then slices of 64 bits, left and
 * right in turn. The predictors live through the whole file, and each slice moves its side's
 * predictor on. They learn from restored samples instead of the originals, because a decoder has
 * nothing else to learn from and must stay in step.
 */
using System.Buffers.Binary;

namespace ContentBuilder;

/// <summary>
/// Writes sound in the "quite OK audio" format: a fifth of the size of plain samples, and loops stay seamless.
/// Each slice of 20 samples holds what a small predictor misses, scaled by the best of 16 factors.
/// </summary>
internal static class QoaFile
{
    private const int Channels = 2;
    private const int SliceSamples = 20;
    private const int FrameSamples = 256 * SliceSamples;

    private static readonly int[] Scales = [.. Enumerable.Range(1, 16).Select(n => (int)Math.Round(Math.Pow(n, 2.75)))];
    /// <summary>
    /// Maps a scaled miss from -8 to 8, moved up by 8, to a 3-bit code. Even codes are positive and
    /// odd ones negative, in the order of the factors in Restored.
    /// </summary>
    private static readonly int[] Quantised = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];
    /// <summary>
    /// What a code is worth at each scale. At the second scale, 7, code 2 gives 7 * 2.5 = 17.5,
    /// rounded away from zero to 18.
    /// </summary>
    private static readonly int[][] Restored =
        [.. Scales.Select(scale => new[] { 0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }
            .Select(factor => (int)Math.Round(scale * factor, MidpointRounding.AwayFromZero)).ToArray())];

    /// <summary>Predicts a sample from the last four.</summary>
    private struct Predictor
    {
        public int History0, History1, History2, History3;
        public int Weight0, Weight1, Weight2, Weight3;

        /// <summary>
        /// With these weights the first predictions carry on a straight line: twice the last sample
        /// less the one before, so 100 and 110 predict 120.
        /// </summary>
        public static Predictor Start => new() { Weight2 = -(1 << 13), Weight3 = 1 << 14 };

        public readonly int Predict() =>
            ((History0 * Weight0) + (History1 * Weight1) + (History2 * Weight2) + (History3 * Weight3)) >> 13;

        /// <summary>A penalty that grows with weights that would soon leave their 16 bits.</summary>
        public readonly long Penalty()
        {
            // The penalty begins when the squares of the weights add up to 24576 squared, so a
            // single weight is punished before it reaches the limit of 32767.
            var excess = (((Weight0 * Weight0) + (Weight1 * Weight1) + (Weight2 * Weight2) + (Weight3 * Weight3)) >> 18) - 0x8ff;
            return excess > 0 ? (long)excess * excess : 0;
        }

        public void Learn(int sample, int residual)
        {
            // Each weight moves towards the sign its old sample had in common with the miss. This
            // must come before the history shifts, as the signs belong to the samples that made
            // the prediction.
            var delta = residual >> 4;
            Weight0 += History0 < 0 ? -delta : delta;
            Weight1 += History1 < 0 ? -delta : delta;
            Weight2 += History2 < 0 ? -delta : delta;
            Weight3 += History3 < 0 ? -delta : delta;
            (History0, History1, History2, History3) = (History1, History2, History3, sample);
        }
    }

    /// <summary>Encodes samples of the left and right side in turn.</summary>
    public static byte[] Encode(ReadOnlySpan<short> samples, int rate)
    {
        var output = new MemoryStream();
        output.Write("qoaf"u8);
        Write(output, (uint)(samples.Length / Channels));
        var predictors = new[] { Predictor.Start, Predictor.Start };
        // Only the last frame may be shorter. Empty input leaves just the 8 bytes of the file
        // header.
        for (; samples.Length > 0; samples = samples[Math.Min(FrameSamples * Channels, samples.Length)..])
            WriteFrame(output, samples[..Math.Min(FrameSamples * Channels, samples.Length)], rate, predictors);
        return output.ToArray();
    }

    private static void WriteFrame(MemoryStream output, ReadOnlySpan<short> samples, int rate, Predictor[] predictors)
    {
        var count = samples.Length / Channels;
        var slices = (count + SliceSamples - 1) / SliceSamples;
        // The size counts the frame's own 8-byte header, then for each side 16 bytes of predictor
        // state and 8 bytes a slice. A full frame has 256 slices a side: 8 + 2 * (16 + 2048) =
        // 4136.
        var size = 8 + (Channels * (16 + (slices * 8)));
        Write(output, ((ulong)Channels << 56) | ((ulong)rate << 32) | ((ulong)count << 16) | (uint)size);
        foreach (var predictor in predictors)
        {
            Write(output, Pack(predictor.History0, predictor.History1, predictor.History2, predictor.History3));
            Write(output, Pack(predictor.Weight0, predictor.Weight1, predictor.Weight2, predictor.Weight3));
        }
        for (var first = 0; first < count; first += SliceSamples)
        {
            for (var channel = 0; channel < Channels; channel++)
            {
                var length = Math.Min(SliceSamples, count - first);
                Write(output, EncodeSlice(samples[((first * Channels) + channel)..], length, ref predictors[channel]));
            }
        }
    }

    private static ulong EncodeSlice(ReadOnlySpan<short> samples, int length, ref Predictor predictor)
    {
        // Tries all 16 scales from the same starting state; the predictor is a struct, so each
        // attempt works on its own copy. An attempt stops once it is no better than the best, and
        // on a tie the smaller scale stays.
        var (best, bestError, bestPredictor) = (0UL, long.MaxValue, predictor);
        for (var scale = 0; scale < Scales.Length; scale++)
        {
            var attempt = predictor;
            var slice = (ulong)scale;
            long error = 0;
            for (var i = 0; i < length && error < bestError; i++)
            {
                var sample = samples[i * Channels];
                var predicted = attempt.Predict();
                // With a miss of 20 at scale 7, 20 / 7 rounds to 3, which becomes code 2 and
                // restores 18. The squared error is then 4.
                var scaled = (int)Math.Round((double)(sample - predicted) / Scales[scale], MidpointRounding.AwayFromZero);
                var quantised = Quantised[Math.Clamp(scaled, -8, 8) + 8];
                var residual = Restored[scale][quantised];
                var restored = Math.Clamp(predicted + residual, short.MinValue, short.MaxValue);
                error += ((long)(sample - restored) * (sample - restored)) + attempt.Penalty();
                attempt.Learn(restored, residual);
                slice = (slice << 3) | (uint)quantised;
            }
            // A short slice is shifted up so that its scale still sits in the top 4 bits: 5
            // samples leave 15 * 3 = 45 empty bits below.
            if (error < bestError)
                (best, bestError, bestPredictor) = (slice << ((SliceSamples - length) * 3), error, attempt);
        }
        predictor = bestPredictor;
        return best;
    }

    /// <summary>
    /// The casts to ushort keep the low 16 bits of negative numbers and stop their sign from
    /// spilling over the neighbouring fields.
    /// </summary>
    private static ulong Pack(int a, int b, int c, int d) => ((ulong)(ushort)a << 48) | ((ulong)(ushort)b << 32) | ((ulong)(ushort)c << 16) | (ushort)d;

    private static void Write(MemoryStream output, uint value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, value);
        output.Write(bytes);
    }

    private static void Write(MemoryStream output, ulong value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(bytes, value);
        output.Write(bytes);
    }
}
