//TextBench.Run();
SoundBench.Run();
return Measure.Failed ? 1 : 0;
