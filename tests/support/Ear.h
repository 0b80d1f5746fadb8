#pragma once

#include <memory>
#include <string>
#include <vector>

// Hears what the run plays, as the sound library mixes it, in step with the clock.
//   Ear ear;
//   sounds.BigStar();
//   stage.Play(1);
//   EXPECT_EQ(ear.Missed(), "");
// It takes the place of the run's sound device. After a restart the game needs a new one.
class Ear {
 public:
  Ear();
  ~Ear();
  // Sounds need its sources as they do those of a real one, but nothing is mixed: that costs next to nothing.
  static void OpenUnheardDevice();

  struct Sound {
    std::string name;
    double at = 0;     // seconds since the ear began to listen
    float volume = 0;  // with which it was started
    double share = 0;  // of that volume, found in what was heard: 1 when all is well
    bool isHeard() const { return share > 0.5; }
  };
  // All that were started to be heard. Each is searched for in the recording, where others may lie over it.
  std::vector<Sound> Sounds() const;
  std::string Missed() const;  // those of them that were not heard

  double Loudness() const;    // LUFS
  double TruePeak() const;    // dBTP
  float LargestStep() const;  // between two samples: a click is one
  static constexpr double Silence = -100;
  double LevelOfLast(double seconds) const;  // dB, of the samples' mean power

  void Listen();  // up to now; the frames do it, but none runs while the game is hidden
  void Save(const std::string& path) const;  // to listen for oneself

 private:
  struct Recording;
  std::shared_ptr<Recording> _recording;
};
